import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    SelectNumComp: SelectNumComp;
  }
}

/** A number between a minimum and a maximum. The buttons in the prefab call the methods `onClick...`. */
@component('SelectNumComp')
export class SelectNumComp extends BaseComponent {
  numLb!: Label;
  onNumChange: (() => void) | null = null;

  private chosenNum: number | null = null;
  private min = 0;
  private max = 0;

  override onLoad(): void {
    if (this.chosenNum === null) this.num = 0;
  }

  get num(): number {
    return this.chosenNum ?? 0;
  }

  set num(to: number) {
    if (to === this.chosenNum) return;
    this.chosenNum = to;
    this.numLb.text = String(to);
    this.onNumChange?.();
  }

  /** Sets the limits. Does not change the number: set it afterwards. */
  setBorder(min: number, max: number): void {
    this.min = min;
    this.max = max;
  }

  onClickSub(): void {
    this.num = Math.max(this.num - 1, this.min);
  }

  onClickAdd(): void {
    this.num = Math.min(this.num + 1, this.max);
  }

  onClickMaxSub(): void {
    this.num = this.min;
  }

  onClickMaxAdd(): void {
    this.num = this.max;
  }
}
