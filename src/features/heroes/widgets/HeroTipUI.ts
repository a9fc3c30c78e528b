import { component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { HeroPropItem } from './HeroPropItem';

declare global {
  interface Components {
    HeroTipUI: HeroTipUI;
  }
}

/** A `SkillClickListComp` stands below it. */
@component('HeroTipUI')
export class HeroTipUI extends EntityView {
  headComp!: AssetDefaultComp;
  lbName!: Label;
  lbPower!: Label;
  lbQuality!: Label;
  /** His people, and how he attacks. */
  lycm: Label | null = null;
  lyArena: Label | null = null;
  lbAtk!: HeroPropItem;
  lbDef!: HeroPropItem;
  lbHp!: HeroPropItem;
}
