import { clock, isValid, type Label } from '../../engine';
import { onTimeStyle, style } from '../common/timeTexts';

/** Counts the time of a label down, by the device's clock. Its owner calls `tick` on every frame. */
export class CountDownTool {
  /** Whether seconds that passed between two frames are told together, or else one by one. */
  ignored = true;

  private seconds = 0;
  private steppedAt = 0;
  private style = style.HHMMSS;
  private label: Label | null = null;
  private onTick: ((seconds: number) => void) | null = null;
  private isRunning = false;

  /** In whole seconds, from now on. */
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

  /** Told the seconds that are left, at last 0. */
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
    const passed = Math.floor((clock.wallTime - this.steppedAt) / 1000);
    if (!this.isRunning || this.seconds <= 0 || passed < 1) return;
    const before = this.seconds;
    // Set first: whoever is told may start the next count-down.
    this.setCountDownTime(before - passed);
    const left = this.seconds;
    // Before anybody is told: he may have other words for the end.
    this.show();
    for (let seconds = this.ignored ? left : before - 1; seconds >= left; seconds--) this.onTick?.(seconds);
    if (this.seconds !== left) this.show();
  }

  private show(): void {
    if (isValid(this.label)) this.label.text = onTimeStyle(this.seconds, this.style);
  }
}
