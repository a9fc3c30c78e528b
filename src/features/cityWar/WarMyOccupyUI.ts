import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    WarMyOccupyUI: WarMyOccupyUI;
  }
}

@component('WarMyOccupyUI')
export class WarMyOccupyUI extends EntityView {
  /** 0 without a workshop, 1 with one. */
  rootState!: StateView;
  citySp!: Sprite;
  cityLevelGrp!: SceneNode;
  levelLb!: Label;
  occupyLb!: Label;
  robTimesLb!: Label;
  occupyOverLb!: Label;
  /** Until the player can take another one. */
  robCdLb!: Label;
  btnClear!: Button;
  /** While nobody can attack it. */
  bhInfoParent!: SceneNode;
  bhCdLb!: Label;
  btnLook!: Button;
}
