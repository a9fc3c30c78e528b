import { component, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    HeroMainPit: HeroMainPit;
  }
}

/** A place of the team above the list of heroes. */
@component('HeroMainPit')
export class HeroMainPit extends BaseComponent {
  /** The item that shows the hero. */
  asset!: SceneNode;
}
