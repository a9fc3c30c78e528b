import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelPills')
@syncs(IncreSync.Pills, PSC.IncrPills, 'pills', (pill) => pill.eid)
export class ModelPills extends LaterSyncModel {}
