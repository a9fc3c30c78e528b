import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { BeastItemComp } from './BeastItemComp';

declare global {
  interface Components {
    BeastLvUpSuccesUI: BeastLvUpSuccesUI;
  }
}

@component('BeastLvUpSuccesUI')
export class BeastLvUpSuccesUI extends EntityView {
  preBeastItem!: BeastItemComp;
  nextBeastItem!: BeastItemComp;
  preLvLb!: Label;
  nextLvLb!: Label;
  descLy!: SceneNode;
}
