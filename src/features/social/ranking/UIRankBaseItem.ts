import type { RankTid } from '../../../base/RankTid';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { RankedRow } from './RankDefine';

/** The base class for rows of a `UIRankContent`; each screen draws its own. */
export class UIRankBaseItem extends BaseComponent {
  /** `customBg` chooses the row's background; -1 is the usual one for its place. */
  updateData(_row: RankedRow, _rankTid?: RankTid, _showTag?: boolean, _customBg?: number): void {}
}
