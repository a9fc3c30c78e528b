/*
 * Writes a remaining time into a label once a second, and leaves the label blank when there is
 * none.
 */
import { component, type Label, type List } from '../engine';
import { EntityView } from '../framework/ecs/EntityView';
import { HelperManager } from '../framework/helpers/HelperManager';
import { style } from '../framework/helpers/timeTexts';

declare global {
  interface Components {
    ChickenRunGiftView: ChickenRunGiftView;
  }
}

@component('ChickenRunGiftView')
export class ChickenRunGiftView extends EntityView {
  timeLab!: Label;
  itemList!: List;
  /** Seconds that are left; 0 shows none. */
  private _time = 0;

  override onLoad(): void {
    this.schedule(() => this.#tick(), 1);
    // Draws at once, without waiting for the timer's first run.
    this.#tick();
  }

  #tick(): void {
    // The count is shown first and lowered afterwards: a count of 2 gives 2, then 1, then a blank
    // label.
    this.timeLab.text = this._time > 0 ? HelperManager.Time.onTimeStyle(this._time--, style.DDHH_HHMMSS) : '';
  }
}
