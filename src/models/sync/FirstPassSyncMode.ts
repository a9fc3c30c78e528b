import type { Rec } from '../../net/schema/fields';
import { DefaultSyncMode } from './DefaultSyncMode';
import { genAssetKeyByDBItem } from './genAssetKeyByDBItem';
import type { SyncRow } from './ISyncMode';

/** Rows of ranking milestones: the ranking, the milestone's number and the version. */
export class FirstPassSyncMode extends DefaultSyncMode {
  protected override readonly width = 3;

  override getCheckSumDataKey(row: SyncRow): [key: string] {
    return [genAssetKeyByDBItem(row)];
  }

  protected override rowOf({ rankTid, index, v }: Rec<'MilestoneClaim'>): SyncRow {
    return [rankTid, index, v];
  }
}
