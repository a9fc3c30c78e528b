import { component, type Slider, SliderDirection, type Sprite, Widget } from '../../engine';
import { clamp } from '../../framework/common/values';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    SliderEx: SliderEx;
  }
}

/** 0.07 / 0.01 is a little more than 7. */
const ALMOST = 1e-9;

/** A slider that chooses a number in steps. Prefabs have its slider call `sliderCallback`. */
@component('SliderEx')
export class SliderEx extends BaseComponent {
  /** Reaches from the start of the slider to its handle. */
  progressSprite: Sprite | null = null;
  min = 0;
  max = 1;
  step = 0.01;
  _slider!: Slider;

  /** Told each chosen number, also when code writes another one. */
  sliderEvent: ((value: number) => void) | null = null;

  override start(): void {
    this.node.getComponent(Widget)?.align();
  }

  /** Whoever moved the handle. */
  override lateUpdate(): void {
    const fill = this.progressSprite?.node;
    if (!fill) return;
    const { direction, progress } = this._slider;
    if (direction === SliderDirection.HORIZONTAL) fill.width = this.node.width * progress;
    else fill.height = this.node.height * progress;
  }

  get value(): number {
    return Math.round((this._slider.progress * this.max) / this.step) * this.step;
  }

  set value(to: number) {
    const progress = this.progressAt(Math.ceil(to / this.step - ALMOST));
    if (progress === this._slider.progress) return;
    this._slider.progress = progress;
    this.sliderCallback(this._slider);
  }

  /** Brings the slider to the nearest step. */
  sliderCallback(slider: Slider): void {
    const { max, step } = this;
    if (max < step) {
      slider.progress = 0;
      return;
    }
    const steps = (slider.progress * max) / step;
    // The end can be reached also when it lies between two steps.
    slider.progress = this.progressAt(slider.progress === 1 ? Math.ceil(steps) : Math.round(steps));
    this.sliderEvent?.(this.value);
  }

  private progressAt(steps: number): number {
    return Math.max(clamp(0, 1, (steps * this.step) / this.max), this.min / this.max);
  }
}
