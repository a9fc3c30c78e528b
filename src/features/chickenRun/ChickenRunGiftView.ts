import { component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { style } from '../../framework/common/timeTexts';

declare global {
  interface Components {
    ChickenRunGiftView: ChickenRunGiftView;
  }
}

@component('ChickenRunGiftView')
export class ChickenRunGiftView extends EntityView {
  timeLab!: Label;
  itemList!: List;
  /** Seconds left; 0 hides the countdown. */
  private _time = 0;

  override onLoad(): void {
    this.schedule(() => this.tick(), 1);
  }

  setTime(seconds: number): void {
    this._time = Math.max(0, seconds);
    this.tick();
  }

  private tick(): void {
    const { _time: left } = this;
    this.timeLab.text = left > 0 ? HelperManager.Time.onTimeStyle(left, style.DDHH_HHMMSS) : '';
    if (left > 0) this._time--;
  }
}
