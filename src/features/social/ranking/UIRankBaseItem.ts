import type { RankTid } from '../../../base/RankTid';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { RankedRow } from './RankDefine';

/** On the row of a `UIRankContent`: each screen draws its own. */
export class UIRankBaseItem extends BaseComponent {
  /** `customBg` chooses what lies behind the row: -1 for what its place gets. */
  updateData(_row: RankedRow, _rankTid?: RankTid, _showTag?: boolean, _customBg?: number): void {}
}
