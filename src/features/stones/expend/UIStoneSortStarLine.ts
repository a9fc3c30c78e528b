import { component } from '../../../engine';
import { ToggleLine } from './ToggleLine';
import type { UIStoneSortStar } from './UIStoneSortStar';

declare global {
  interface Components {
    'stoneExpend/UIStoneSortStarLine': UIStoneSortStarLine;
  }
}

@component('stoneExpend/UIStoneSortStarLine')
export class UIStoneSortStarLine extends ToggleLine {
  uiStars!: UIStoneSortStar[];
  /** Called with all values that are on, in the order in which they were first tapped. */
  updateSortStar: (values: number[]) => void = () => {};

  initStarView(): void {
    this.restart();
  }

  protected override get buttons(): readonly UIStoneSortStar[] {
    return this.uiStars;
  }

  protected override report(values: number[]): void {
    this.updateSortStar(values);
  }
}
