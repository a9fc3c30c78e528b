import { GameModel } from '../models/GameModel';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelAltar')
export class ModelAltar extends BaseModel {
  isAltar(_eid: number): boolean {
    return false;
  }

  /** The level that a hero in the altar has by himself. */
  getAltarRealLv(eid: number): number {
    return GameModel.inst.MHero.getHeroLv(eid);
  }
}
