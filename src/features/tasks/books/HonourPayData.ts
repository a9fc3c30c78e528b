import type { RechargeType } from '../../../base/Define';
import type { Asset } from '../../../base/tables';
import type { HankbookType } from './HankbookDefine';

/** The offer of a book's paid rewards. */
export interface HonourPayData {
  /** True for the book of a holiday. */
  isAct: boolean;
  chargeType: RechargeType;
  showId: HankbookType;
  /** Id of the activity, -1 for none. */
  aid: number;
  /** Sum of all paid rewards, and their worth in diamonds. */
  reward: readonly Asset[];
  res: Asset;
  chargeId: number;
  /** Whether the paid rewards were bought. */
  isOpenHight: boolean;
  productName: string;
  /** State of the view, from `getViewState`. */
  theme: number;
  titleUrl: string;
  /** End of the book in seconds, 0 for none. */
  endTime: number;
}
