import { Ref } from '../../../base/Ref';
import type { VIPRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';

/** The rights of VIP levels, as indexes of the column `vipRight`. A value of 0 means that the level lacks the right. */
enum Right {
  speed = 0,
  carryHero = 1,
  /** Percent more coins for diamonds. */
  fingerUp = 2,
  offerNum = 3,
  /** Percent more idle income. */
  missionRewardUp = 4,
  dailyCollectTime = 5,
  skipBattle = 6,
  autoWeaponRate = 7,
  autoRecruit = 8,
  /** Advertisements that may be skipped each day. */
  advSkip = 9,
  equipCastStudyQueue = 10,
  equipCastSpeed = 11,
}

export type VipRight = Right;

const rows = (): readonly VIPRow[] => RefDataMgr.inst.getRefData(Ref.VIP) ?? [];
const rowOf = (level: number): VIPRow | undefined => RefDataMgr.inst.getRefDic(Ref.VIP)?.get(level);

/** The table of VIP levels, which begin at 0. */
export const VIP = {
  Right,
  getRaw: () => RefDataMgr.inst.getRefDic(Ref.VIP),
  getRaws: rows,
  getRawByVip: rowOf,
  /** Undefined for a level that does not exist. */
  getRight: (right: Right, level: number): number | undefined => rowOf(level)?.vipRight[right],
  isMax: (level: number): boolean => level >= Math.max(...rows().map(({ id }) => id)),
  /** The VIP points that a level requires. */
  getVipStep: (level: number): number => rowOf(level)?.vipExp ?? 0,
};
