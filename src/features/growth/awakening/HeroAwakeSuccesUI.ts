import { component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    HeroAwakeSuccesUI: HeroAwakeSuccesUI;
  }
}

@component('HeroAwakeSuccesUI')
export class HeroAwakeSuccesUI extends EntityView {
  preHero!: AssetDefaultComp;
  curHero!: AssetDefaultComp;
  /** Values before the awakening: the highest level, the power and three properties. */
  preLvLb!: Label;
  prePowerLb!: Label;
  preHpLb!: Label;
  preAtkLb!: Label;
  preDefLb!: Label;
  nextLvLb!: Label;
  nextPowerLb!: Label;
  nextHpLb!: Label;
  nextAtkLb!: Label;
  nextDefLb!: Label;
}
