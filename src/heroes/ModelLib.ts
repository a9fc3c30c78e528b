import { regClassNameSign } from '../framework/ecs/classSigns';
import type { Rec } from '../net/schema/fields';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelLib')
@syncs(IncreSync.HeroMaps, PSC.IncrHeroMaps, 'maps', (map) => map.id)
export class ModelLib extends LaterSyncModel<Rec<'HeroMapRecord'>> {
  /** The most stars with which the player ever had the hero. */
  getHightStar(id: number): number {
    return this.records[id]?.star ?? 0;
  }
}
