import { component, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    GodWarLine: GodWarLine;
  }
}

/** The way from two players to the place that they fight for. It says where the buttons of their match are. */
@component('GodWarLine')
export class GodWarLine extends BaseComponent {
  guessBtn!: SceneNode;
  recordBtn!: SceneNode;
}
