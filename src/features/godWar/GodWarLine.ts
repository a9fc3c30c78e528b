import { component, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    GodWarLine: GodWarLine;
  }
}

/** The line from two players to the place that they fight for. Its nodes mark where the buttons of the match stand. */
@component('GodWarLine')
export class GodWarLine extends BaseComponent {
  guessBtn!: SceneNode;
  recordBtn!: SceneNode;
}
