import type { Label } from '../../engine';
import { EntityTickView } from '../../framework/ecs/EntityTickView';
import { secondToDHOrHMSStr } from '../../framework/common/timeTexts';
import { secondsNow } from '../../models/serverClock';

/** A view that counts down to the end of a stage, second by second. */
export class GodWarCountView extends EntityTickView {
  private label: Label | null = null;
  private end: () => number = () => 0;

  /**
   * Shows the time left until `end()`, server time in seconds. Afterwards the label keeps its last text until
   * `end()` returns a later time.
   */
  protected countTo(label: Label, end: () => number): void {
    this.stopCount();
    this.label = label;
    this.end = end;
    this.addTickEvent(this.tick, this);
    this.tick();
  }

  protected stopCount(): void {
    this.clearTick(this.tick, this);
  }

  private readonly tick = (): void => {
    const left = this.end() - secondsNow();
    if (left > 0) this.label!.text = secondToDHOrHMSStr(left);
  };
}
