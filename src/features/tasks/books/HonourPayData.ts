import type { RechargeType } from '../../../base/Define';
import type { Asset } from '../../../base/tables';
import type { HankbookType } from './HankbookDefine';

/** The paid rewards of a book, as they are offered. */
export interface HonourPayData {
  /** Of a holiday. */
  isAct: boolean;
  chargeType: RechargeType;
  showId: HankbookType;
  /** -1 for none. */
  aid: number;
  /** What they hold, and what that is worth. */
  reward: readonly Asset[];
  res: Asset;
  chargeId: number;
  /** They were bought. */
  isOpenHight: boolean;
  productName: string;
  /** The look of the offer. */
  theme: number;
  titleUrl: string;
  /** In seconds, 0 for none. */
  endTime: number;
}
