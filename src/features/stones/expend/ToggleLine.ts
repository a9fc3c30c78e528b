import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { ToggleValue } from './ToggleValue';

/** A row of buttons for the values from 1 on; any number of them can be on. */
export abstract class ToggleLine extends BaseComponent {
  private readonly chosen = new Map<number, boolean>();

  protected abstract get buttons(): readonly ToggleValue[];
  protected abstract report(values: number[]): void;

  override onLoad(): void {
    this.restart();
  }

  /** Switches all buttons off. */
  protected restart(): void {
    this.chosen.clear();
    this.buttons.forEach((button, i) => {
      button.initData(i + 1);
      button.onClickCallBack = (value, on) => {
        this.chosen.set(value, on);
        this.report([...this.chosen].flatMap(([one, isOn]) => (isOn ? [one] : [])));
      };
    });
  }
}
