import { FundType } from '../../../base/Define';
import { SysDefine } from '../../../base/SysDefine';

export { RewardType } from '../../../base/Define';

export const TypeToSysId: Readonly<Record<FundType, number>> = {
  [FundType.Grow]: SysDefine.S43,
  [FundType.Tower]: SysDefine.S44,
  [FundType.Beast]: SysDefine.S73,
  [FundType.Stone]: SysDefine.S81,
};

export const SysIdToType: Readonly<Partial<Record<number, FundType>>> = {
  [SysDefine.S43]: FundType.Grow,
  [SysDefine.S44]: FundType.Tower,
  [SysDefine.S73]: FundType.Beast,
  [SysDefine.S81]: FundType.Stone,
};

/** The id of each fund in an order. */
export const TypeToCfgId: Readonly<Record<FundType, number>> = {
  [FundType.Grow]: 1,
  [FundType.Tower]: 2,
  [FundType.Beast]: 3,
  [FundType.Stone]: 4,
};

/** The text of each fund's name. */
export const TypeToName: Readonly<Record<FundType, number>> = {
  [FundType.Grow]: 30043,
  [FundType.Tower]: 30044,
  [FundType.Beast]: 3040022,
  [FundType.Stone]: 30093,
};

export const FUNDS = [FundType.Grow, FundType.Tower, FundType.Beast, FundType.Stone] as const;
