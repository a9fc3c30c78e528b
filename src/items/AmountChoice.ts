import type { Button, Label } from '../engine';
import type { SliderEx } from '../ui/controls/SliderEx';

interface Parts {
  slider: SliderEx;
  add: Button;
  sub: Button;
  label: Label;
}

/** Lets the player choose an amount with a slider and two buttons. */
export class AmountChoice {
  private chosenAmount = 1;
  private max = 1;

  constructor(
    private readonly parts: Parts,
    private readonly onChange?: (amount: number) => void,
  ) {
    parts.add.node.on('click', () => this.set(this.chosenAmount + 1));
    parts.sub.node.on('click', () => this.set(this.chosenAmount - 1));
    parts.slider.sliderEvent = (value) => this.set(value);
  }

  get amount(): number {
    return this.chosenAmount;
  }

  start(max: number, amount = 1): void {
    this.max = Math.max(1, max);
    Object.assign(this.parts.slider, { min: 1, max: this.max, step: 1 });
    this.set(amount);
  }

  set(amount: number): void {
    this.chosenAmount = Math.min(Math.max(1, amount), this.max);
    this.parts.label.text = `${this.chosenAmount}/${this.max}`;
    this.parts.slider.value = this.chosenAmount;
    this.onChange?.(this.chosenAmount);
  }
}
