import { component } from '../../../engine';
import { ToggleLine } from './ToggleLine';
import type { UIStoneSortPos } from './UIStoneSortPos';

declare global {
  interface Components {
    'stoneExpend/UIStoneSortPosLine': UIStoneSortPosLine;
  }
}

@component('stoneExpend/UIStoneSortPosLine')
export class UIStoneSortPosLine extends ToggleLine {
  uiPoss!: UIStoneSortPos[];
  /** Called with all values that are on, in the order in which they were first tapped. */
  updateSortPos: (values: number[]) => void = () => {};

  initPosView(): void {
    this.restart();
  }

  protected override get buttons(): readonly UIStoneSortPos[] {
    return this.uiPoss;
  }

  protected override report(values: number[]): void {
    this.updateSortPos(values);
  }
}
