import { Ref } from '../../../base/Ref';
import type { HeroRecommendRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { GameModel } from '../../../models/GameModel';
import { ST } from '../../tasks/TaskDefine';

export class HeroRecommendHelper {
  static getAllCfgs(): readonly HeroRecommendRow[] {
    return RefDataMgr.inst.getRefData(Ref.HeroRecommend) ?? [];
  }

  static getCfg(id: number): HeroRecommendRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.HeroRecommend)?.get(id);
  }

  /** Whether the player ever had the hero with at least this star. */
  static isCollected(heroId: number, star: number): boolean {
    return GameModel.inst.MLib.getHightStar(heroId) >= star;
  }

  static getRewardST(id: number): ST {
    if (GameModel.inst.MHeroRecommend.hasReward(id)) return ST.hasget;
    const heroes = HeroRecommendHelper.getCfg(id)?.showHero ?? [];
    const hasAll = heroes.every(([heroId, star]) => HeroRecommendHelper.isCollected(heroId, star));
    return hasAll ? ST.canget : ST.ing;
  }
}
