import { component } from '../../../engine';
import { ListContentRender } from '../../../ui/controls/ListContentRender';
import { ChargeItemRender } from './ChargeItemRender';

declare global {
  interface Components {
    ChargeLayoutRender: ChargeLayoutRender;
  }
}

/** Draws the same picture of all rows together, so that fewer draw calls are needed. */
@component('ChargeLayoutRender')
export class ChargeLayoutRender extends ListContentRender {
  protected override readonly rowType = ChargeItemRender;
}
