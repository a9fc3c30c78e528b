import { ConfigEnum } from '../base/ConfigEnum';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { Singleton } from '../framework/ecs/Singleton';

/** The places for heroes, as if none had been bought yet. */
export class HeroHelper extends Singleton<HeroHelper>() {
  /** Whether there may be more. */
  checkMaxHeroCeil(): boolean {
    return firstOf(ConfigEnum.InitMaxHeroCount) < firstOf(ConfigEnum.MaxHeroCountCeil);
  }

  /** How many a purchase adds. */
  getMaxHeroNum(): number {
    return firstOf(ConfigEnum.BuyMaxHeroCount);
  }

  getMaxHeroCost(): number {
    return firstOf(ConfigEnum.BuyMaxHeroCountCost);
  }
}

type HeroCounts =
  | ConfigEnum.InitMaxHeroCount
  | ConfigEnum.MaxHeroCountCeil
  | ConfigEnum.BuyMaxHeroCount
  | ConfigEnum.BuyMaxHeroCountCost;

const firstOf = (id: HeroCounts): number => PiecemealCfgMgr.inst.getConfigDataByEnum(id)?.[0] ?? 0;
