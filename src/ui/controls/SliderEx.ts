import { component, type Slider, SliderDirection, type Sprite, Widget } from '../../engine';
import { clamp } from '../../framework/common/values';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    SliderEx: SliderEx;
  }
}

/** Subtracted before rounding up, because a division can be a little too high: 0.07 / 0.01 is 7.000000000000001. */
const ALMOST = 1e-9;

/** A slider that chooses a number in steps. The slider in the prefab calls `sliderCallback`. */
@component('SliderEx')
export class SliderEx extends BaseComponent {
  /** The picture that fills the slider from its start to the handle. */
  progressSprite: Sprite | null = null;
  min = 0;
  max = 1;
  step = 0.01;
  _slider!: Slider;

  /** Called with each new number, also when code sets it. */
  sliderEvent: ((value: number) => void) | null = null;

  override start(): void {
    this.node.getComponent(Widget)?.align();
  }

  /** Every frame, so that the fill follows the handle whether the player or code moves it. */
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

  /** Moves the handle to the nearest step. */
  sliderCallback(slider: Slider): void {
    const { max, step } = this;
    if (max < step) {
      slider.progress = 0;
      return;
    }
    const steps = (slider.progress * max) / step;
    // The end can be reached even if it lies between two steps.
    slider.progress = this.progressAt(slider.progress === 1 ? Math.ceil(steps) : Math.round(steps));
    this.sliderEvent?.(this.value);
  }

  private progressAt(steps: number): number {
    return Math.max(clamp(0, 1, (steps * this.step) / this.max), this.min / this.max);
  }
}
