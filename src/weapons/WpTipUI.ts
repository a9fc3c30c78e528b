import { type Button, component, type Label, type SceneNode } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../items/AssetDefaultComp';
import type { StateView } from '../ui/display/StateView';
import type { SkillDecItem } from './widgets/SkillDecItem';

declare global {
  interface Components {
    WpTipUI: WpTipUI;
  }
}

/** Where the tip was opened. */
export enum TipST {
  wear = 0,
  unwear = 1,
  bag = 2,
  /** It only explains, as for a hero of somebody else. */
  preview = 3,
  contract = 4,
}

@component('WpTipUI')
export class WpTipUI extends EntityView {
  /** A row for each attribute, with the labels "lb1" and "lb2". */
  comAttrsNode!: SceneNode;
  /** The same for each place that washing fills. */
  perAttr!: SceneNode;
  skillDec!: SkillDecItem;
  nameLb!: Label;
  heroLb!: Label;
  powerLb!: Label;
  wearBt!: Button;
  levelUpBt!: Button;
  /** On the first button. */
  btnStateLb!: Label;
  adc!: AssetDefaultComp;
  /** By `TipST`. */
  rootState!: StateView;
}
