import { component, type Label } from '../../../engine';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { Strings } from '../../../framework/common/Strings';
import { ToggleValue } from './ToggleValue';

declare global {
  interface Components {
    'stoneExpend/UIStoneSortAttrNum': UIStoneSortAttrNum;
  }
}

/** Filter: the number of further attributes. */
@component('stoneExpend/UIStoneSortAttrNum')
export class UIStoneSortAttrNum extends ToggleValue {
  attrNum!: Label;

  protected override show(): void {
    this.attrNum.text = TextLanguage.getText(Strings.s300157 + this.value - 1);
  }
}
