import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { BeastSlotComp } from './BeastSlotComp';

declare global {
  interface Components {
    BeastEquipLvUpSuccesUI: BeastEquipLvUpSuccesUI;
  }
}

@component('BeastEquipLvUpSuccesUI')
export class BeastEquipLvUpSuccesUI extends EntityView {
  preEquipItem!: BeastSlotComp;
  nextEquipItem!: BeastSlotComp;
  preLvLb!: Label;
  nextLvLb!: Label;
  attrLy!: SceneNode;
}
