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
  /** The light around the pass to fight next. */
  fightNode!: SceneNode;
  fightBtn!: Button;
  fightLb!: Label;
  /** Stands for the picture of a plain pass that is next. */
  starNode!: SceneNode;
}
