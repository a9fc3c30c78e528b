import { Ref } from '../base/Ref';
import type { ItemRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { Singleton } from '../framework/ecs/Singleton';
import { genAssetKeyByDBItem } from '../models/sync/genAssetKeyByDBItem';
import { genAssetKeyByItem, type StoredItem } from './BagHelper';

/** The columns that all item tables share; some tables leave out a few. */
export type MixRow = Pick<ItemRow, 'item_id' | 'sub_id' | 'image' | 'item_name' | 'item_des'> &
  Partial<ItemRow>;

/**
 * The rows of all items, currencies and tools, by asset key. If two tables have the same key, the later table's row
 * counts.
 */
export class BagRef extends Singleton<BagRef>() {
  private readonly rows = new Map<string, MixRow>();
  private isLoaded = false;

  getMixRef(item: StoredItem): MixRow | undefined {
    return this.getMixRefByKey(genAssetKeyByItem(item));
  }

  getMixRefByKey(key: string): MixRow | undefined {
    if (!this.isLoaded) this.load();
    return this.rows.get(key);
  }

  /** Call this after the tables have changed. */
  reset(): void {
    this.isLoaded = false;
  }

  private load(): void {
    const tables = RefDataMgr.inst;
    const all = [Ref.item, Ref.money, Ref.gaine, Ref.MLineitemOrgan].map(
      (ref) => (tables.getRefData(ref) ?? []) as readonly MixRow[],
    );
    for (const row of all.flat()) this.rows.set(genAssetKeyByDBItem([row.item_id, row.sub_id]), row);
    // Loads again on the next call if the tables were not there yet.
    this.isLoaded = tables.getRefData(Ref.item) !== undefined;
  }
}
