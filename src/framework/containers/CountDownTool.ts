import { isValid, type Label } from '../../engine';
import { serverTime } from '../../net/serverTime';
import { onTimeStyle, style } from '../common/timeTexts';

/** Counts down the time on a label, by the server's clock. The owner calls `tick` on every frame. */
export class CountDownTool {
  /** True: `onTick` is called once for all seconds between two frames. False: it is called for each second. */
  ignored = true;

  private seconds = 0;
  /** When it ends by the server's time, in milliseconds. */
  private end = 0;
  private style = style.HHMMSS;
  private label: Label | null = null;
  private onTick: ((seconds: number) => void) | null = null;
  private isRunning = false;

  /** Sets the time that is left from now on, in whole seconds. */
  setCountDownTime(seconds: number): this {
    this.seconds = Math.max(seconds, 0);
    this.end = serverTime.now + this.seconds * 1000;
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
  }

  pause(): void {
    this.isRunning = false;
  }

  tick(_dt?: number): void {
    const before = this.seconds;
    if (!this.isRunning || before <= 0 || !serverTime.isSure) return;
    const left = Math.max(Math.ceil((this.end - serverTime.now) / 1000), 0);
    if (left === before) return;
    // Set before `onTick` is called, because it may start the next count-down.
    this.seconds = left;
    // Shown before `onTick` is called, because it may write another text at the end.
    this.show();
    for (let seconds = this.ignored ? left : before - 1; seconds >= left; seconds--) this.onTick?.(seconds);
    if (this.seconds !== left) this.show();
  }

  private show(): void {
    if (isValid(this.label)) this.label.text = onTimeStyle(this.seconds, this.style);
  }
}
