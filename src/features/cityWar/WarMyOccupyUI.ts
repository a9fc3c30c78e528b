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
  /** Time until the player can take another workshop. */
  robCdLb!: Label;
  btnClear!: Button;
  /** Shown while the workshop is protected from attacks. */
  bhInfoParent!: SceneNode;
  bhCdLb!: Label;
  btnLook!: Button;
}
