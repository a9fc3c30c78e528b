import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { ToggleValue } from './ToggleValue';

/** Buttons for the values from 1 on, of which any can be chosen. */
export abstract class ToggleLine extends BaseComponent {
  private readonly chosen = new Map<number, boolean>();

  protected abstract get buttons(): readonly ToggleValue[];
  protected abstract report(values: number[]): void;

  override onLoad(): void {
    this.restart();
  }

  /** Nothing is chosen. */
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
