import { component } from '../../../engine';
import { ToggleLine } from './ToggleLine';
import type { UIStoneSortAttrNum } from './UIStoneSortAttrNum';

declare global {
  interface Components {
    'stoneExpend/UIStoneSortAttrNumLine': UIStoneSortAttrNumLine;
  }
}

@component('stoneExpend/UIStoneSortAttrNumLine')
export class UIStoneSortAttrNumLine extends ToggleLine {
  uiAttrs!: UIStoneSortAttrNum[];
  /** Called with all values that are on, in the order in which they were first tapped. */
  updateSortAttr: (values: number[]) => void = () => {};

  initAttrView(): void {
    this.restart();
  }

  protected override get buttons(): readonly UIStoneSortAttrNum[] {
    return this.uiAttrs;
  }

  protected override report(values: number[]): void {
    this.updateSortAttr(values);
  }
}
