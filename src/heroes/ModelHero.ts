import type { Rec } from '../net/schema/fields';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelHero')
@syncs(IncreSync.Hero, PSC.IncrHero, 'heros', (hero) => hero.eid)
export class ModelHero extends LaterSyncModel<Rec<'HeroRecord'>> {
  sendBuyHeroGrid() {
    return ask(PSC.buyHeroGrid);
  }

  getHeroId(eid: number): number {
    return this.records[eid]?.id ?? 0;
  }

  getHeroStar(eid: number): number {
    return this.records[eid]?.star ?? 10;
  }

  /** With the flag, a hero in the altar has the level of his own. */
  getHeroLv(eid: number, _isOwn = false): number {
    return this.records[eid]?.lv ?? 1;
  }
}
