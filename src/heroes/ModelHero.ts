import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelHero')
@syncs(IncreSync.Hero, PSC.IncrHero, 'heros', (hero) => hero.eid)
export class ModelHero extends LaterSyncModel {
  sendBuyHeroGrid() {
    return ask(PSC.buyHeroGrid);
  }
}
