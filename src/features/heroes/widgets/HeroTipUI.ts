import { component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { HeroPropItem } from './HeroPropItem';

declare global {
  interface Components {
    HeroTipUI: HeroTipUI;
  }
}

/** Its node contains a `SkillClickListComp`. */
@component('HeroTipUI')
export class HeroTipUI extends EntityView {
  headComp!: AssetDefaultComp;
  lbName!: Label;
  lbPower!: Label;
  lbQuality!: Label;
  /** The hero's country and kind of attack. */
  lycm: Label | null = null;
  lyArena: Label | null = null;
  lbAtk!: HeroPropItem;
  lbDef!: HeroPropItem;
  lbHp!: HeroPropItem;
}
