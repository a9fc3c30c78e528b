import { component, type Label } from '../../engine';
import { CountDownTool } from '../../framework/containers/CountDownTool';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { style } from '../../framework/common/timeTexts';

declare global {
  interface Components {
    CountDownComp: CountDownComp;
  }
}

/** Shows a countdown in a label. */
@component('CountDownComp')
export class CountDownComp extends BaseComponent {
  lbTime!: Label;
  /** Called about once a second with the seconds left, at last with 0. */
  _onTick: ((seconds: number) => unknown) | null = null;

  private tool: CountDownTool | null = null;

  override update(): void {
    this.tool?.tick();
  }

  /** Starts a countdown. `onEnd` is called at zero, or at once if no time is left. */
  countDown(seconds: number, onEnd?: (() => unknown) | null, form = style.DDHH_HHMMSS): this {
    this._onTick = (left) => left <= 0 && onEnd?.();
    return this.setStyle(form).setCountDown(seconds).startTime();
  }

  /** The time to count down, in whole seconds from now. */
  setCountDown(seconds: number): this {
    this.counter.setCountDownTime(seconds);
    return this;
  }

  setStyle(value: style): this {
    this.counter.setStyle(value);
    return this;
  }

  startTime(): this {
    this.counter.start();
    return this;
  }

  stop(): this {
    this.counter.stop();
    return this;
  }

  private get counter(): CountDownTool {
    return (this.tool ??= new CountDownTool()
      .setLabel(this.lbTime)
      .setOnTick((seconds) => this._onTick?.(seconds)));
  }
}
