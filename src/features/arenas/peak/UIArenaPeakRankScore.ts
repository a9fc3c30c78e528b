import { component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakRankScore': UIArenaPeakRankScore;
  }
}

@component('arenaPeak/UIArenaPeakRankScore')
export class UIArenaPeakRankScore extends BaseComponent {
  scoreNum!: Label;

  updateData(score: number): void {
    this.scoreNum.text = String(score);
  }

  /** Shows the score together with the one that the next step requires. */
  updateNextData(score: number, next: number): void {
    this.scoreNum.text = `${score}/${next}`;
  }
}
