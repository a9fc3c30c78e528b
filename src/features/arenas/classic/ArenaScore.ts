import { component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    ArenaScore: ArenaScore;
  }
}

/** Shows a score. */
@component('ArenaScore')
export class ArenaScore extends BaseComponent {
  scoreLb!: Label;

  updateScore(score: number): void {
    this.scoreLb.text = String(score);
  }
}
