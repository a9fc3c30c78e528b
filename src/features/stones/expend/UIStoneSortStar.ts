import { component, type Label } from '../../../engine';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { Strings } from '../../../framework/common/Strings';
import { ToggleValue } from './ToggleValue';

declare global {
  interface Components {
    'stoneExpend/UIStoneSortStar': UIStoneSortStar;
  }
}

/** Filter: the star. */
@component('stoneExpend/UIStoneSortStar')
export class UIStoneSortStar extends ToggleValue {
  starNum!: Label;

  protected override show(): void {
    this.starNum.text = TextLanguage.getText(Strings.s300148 + this.value - 1);
  }
}
