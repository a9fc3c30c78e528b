import { type Button, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    ExpSpeedUpCardUI: ExpSpeedUpCardUI;
  }
}

@component('ExpSpeedUpCardUI', { single: true })
export class ExpSpeedUpCardUI extends EntityView {
  /** Holds the card's rewards. */
  content!: SceneNode;
  btnPrice!: Button;
  priceLb!: Label;
  descLb!: Label;
  rewardSp!: SpriteLoader;
  rewardLb!: Label;
}
