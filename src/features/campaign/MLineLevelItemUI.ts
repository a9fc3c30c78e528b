import { type Button, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MLineLevelItemUI: MLineLevelItemUI;
  }
}

@component('MLineLevelItemUI', { single: true })
export class MLineLevelItemUI extends EntityView {
  titleParent!: SceneNode;
  titleLb!: Label;
  v_spr_main!: Sprite;
  /** The highlight around the next pass. */
  fightNode!: SceneNode;
  fightBtn!: Button;
  fightLb!: Label;
  /** Replaces the picture of the next pass, unless that is a boss. */
  starNode!: SceneNode;
}
