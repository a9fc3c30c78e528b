import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelBeasts')
@syncs(IncreSync.BeastEquip, PSC.IncrBeastEquip, 'equips', (equip) => equip.equipId)
export class ModelBeasts extends LaterSyncModel {}
