import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelLib')
@syncs(IncreSync.HeroMaps, PSC.IncrHeroMaps, 'maps', (map) => map.id)
export class ModelLib extends LaterSyncModel {}
