import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelEquip')
@syncs(IncreSync.Equip, PSC.IncrEquip, 'equips', (equip) => equip.id)
export class ModelEquip extends LaterSyncModel {}
