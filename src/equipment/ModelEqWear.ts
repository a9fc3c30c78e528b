import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelEqWear')
@syncs(IncreSync.EqWear, PSC.IncrEqWear, 'heroEqs', (worn) => worn.eid)
export class ModelEqWear extends LaterSyncModel {}
