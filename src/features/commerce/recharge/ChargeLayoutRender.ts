import { component } from '../../../engine';
import { ListContentRender } from '../../../ui/controls/ListContentRender';
import { ChargeItemRender } from './ChargeItemRender';

declare global {
  interface Components {
    ChargeLayoutRender: ChargeLayoutRender;
  }
}

/** Draws the rows of the recharge screen picture by picture, so that equal ones follow each other. */
@component('ChargeLayoutRender')
export class ChargeLayoutRender extends ListContentRender {
  protected override readonly rowType = ChargeItemRender;
}
