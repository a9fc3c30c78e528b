import { type ClipPlayer, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    UIMathchTowerHero: UIMathchTowerHero;
  }
}

@component('UIMathchTowerHero')
export class UIMathchTowerHero extends EntityView {
  /** Holds the figure. */
  npc!: SceneNode;
  toolDef!: SpriteLoader;
  battle!: Label;
  /** Strength at the start. */
  battleNum = 0;
  /** 0 for a monster, 1 for a thing, 2 for the hero. */
  state!: StateView;
  /** Shown when the strength has grown. */
  upAnim!: SceneNode;
  anim!: ClipPlayer;
}
