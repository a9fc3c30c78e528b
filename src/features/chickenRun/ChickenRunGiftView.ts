import { component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { style } from '../../framework/common/timeTexts';
import { secondsNow } from '../../models/serverClock';

declare global {
  interface Components {
    ChickenRunGiftView: ChickenRunGiftView;
  }
}

@component('ChickenRunGiftView')
export class ChickenRunGiftView extends EntityView {
  timeLab!: Label;
  itemList!: List;
  /** End of the countdown in server seconds. */
  private _time = 0;

  override onLoad(): void {
    this.schedule(() => this.tick(), 1);
  }

  setTime(seconds: number): void {
    this._time = secondsNow() + seconds;
    this.tick();
  }

  private tick(): void {
    const left = this._time - secondsNow();
    this.timeLab.text = left > 0 ? HelperManager.Time.onTimeStyle(left, style.DDHH_HHMMSS) : '';
  }
}
