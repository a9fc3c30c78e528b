import { ASSET } from '../../src/base/ASSET';
import { IncreSync } from '../../src/base/IncreSync';
import { PSC } from '../../src/base/PSC';
import { syncedRecords } from '../SyncedRecords';
import { receives } from './bag';

/** Pieces of one kind are alike: only how many are held counts. */
export const equipment = syncedRecords(IncreSync.Equip, PSC.IncrEquip, 'equips', ({ id }) => id);

receives(ASSET.equip, (player, { subId, num }) => {
  const held = equipment.get(player, subId)?.num ?? 0;
  player.push(PSC.pushEquip, { equips: [equipment.put(player, { id: subId, num: held + num })] });
});
