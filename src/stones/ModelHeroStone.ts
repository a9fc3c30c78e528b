import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelHeroStone')
@syncs(IncreSync.Stone, PSC.IncrStone, 'stones', (stone) => stone.stid)
export class ModelHeroStone extends LaterSyncModel {}
