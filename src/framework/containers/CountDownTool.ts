import { clock, isValid, type Label } from '../../engine';
import { onTimeStyle, style } from '../common/timeTexts';

/** Counts down the time on a label, by the device's clock. The owner calls `tick` on every frame. */
export class CountDownTool {
  /** True: `onTick` is called once for all seconds between two frames. False: it is called for each second. */
  ignored = true;

  private seconds = 0;
  private steppedAt = 0;
  private style = style.HHMMSS;
  private label: Label | null = null;
  private onTick: ((seconds: number) => void) | null = null;
  private isRunning = false;

  /** Sets the time that is left from now on, in whole seconds. */
  setCountDownTime(seconds: number): this {
    this.seconds = Math.max(seconds, 0);
    this.steppedAt = clock.wallTime;
    return this;
  }

  setStyle(value: style): this {
    this.style = value;
    return this;
  }

  setLabel(label: Label | null): this {
    this.label = label;
    return this;
  }

  /** Sets the function that is called with the seconds left. The last call gets 0. */
  setOnTick(onTick: ((seconds: number) => void) | null): this {
    this.onTick = onTick;
    return this;
  }

  start(): void {
    this.isRunning = true;
    this.show();
    if (this.seconds === 0) this.onTick?.(0);
  }

  stop(): void {
    this.isRunning = false;
    this.seconds = 0;
    this.steppedAt = 0;
  }

  pause(): void {
    this.isRunning = false;
  }

  tick(_dt?: number): void {
    // If somebody sets the device's clock back, the next second begins now: the count-down would stand still.
    this.steppedAt = Math.min(this.steppedAt, clock.wallTime);
    const passed = Math.floor((clock.wallTime - this.steppedAt) / 1000);
    if (!this.isRunning || this.seconds <= 0 || passed < 1) return;
    const before = this.seconds;
    // Set before `onTick` is called, because it may start the next count-down.
    const left = (this.seconds = Math.max(before - passed, 0));
    // The rest of a second counts towards the next step, or a long count-down would end late.
    this.steppedAt += passed * 1000;
    // Shown before `onTick` is called, because it may write another text at the end.
    this.show();
    for (let seconds = this.ignored ? left : before - 1; seconds >= left; seconds--) this.onTick?.(seconds);
    if (this.seconds !== left) this.show();
  }

  private show(): void {
    if (isValid(this.label)) this.label.text = onTimeStyle(this.seconds, this.style);
  }
}
