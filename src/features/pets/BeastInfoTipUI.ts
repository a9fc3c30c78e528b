import { component, type Label, type RichText, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIPowerComp } from '../../ui/composite/UIPowerComp';
import type { BeastItemComp } from './BeastItemComp';

declare global {
  interface Components {
    BeastInfoTipUI: BeastInfoTipUI;
  }
}

@component('BeastInfoTipUI')
export class BeastInfoTipUI extends EntityView {
  beastItem!: BeastItemComp;
  powerComp!: UIPowerComp;
  nameLb!: Label;
  attrLy!: SceneNode;
  skillDesLb!: RichText;
  extraLy!: SceneNode;
}
