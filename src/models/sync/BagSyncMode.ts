import type { Rec } from '../../net/schema/fields';
import { DefaultSyncMode } from './DefaultSyncMode';
import { genAssetKeyByDBItem } from './genAssetKeyByDBItem';
import type { SyncRow } from './ISyncMode';

/** Rows of items: kind, id within the kind, amount and version. */
export class BagSyncMode extends DefaultSyncMode {
  protected override readonly width = 4;

  override getCheckSumDataKey(row: SyncRow): [key: string] {
    return [genAssetKeyByDBItem(row)];
  }

  protected override rowOf({ proId, subId, num, v }: Rec<'AssetItem'>): SyncRow {
    return [proId, subId, num, v];
  }
}
