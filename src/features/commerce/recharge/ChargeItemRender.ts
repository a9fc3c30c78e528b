import { component, Renderable } from '../../../engine';
import { ListItemRender } from '../../../ui/controls/ListItemRender';

declare global {
  interface Components {
    ChargeItemRender: ChargeItemRender;
  }
}

/** Draws a row of the recharge screen, with the back of a card above everything else. */
@component('ChargeItemRender')
export class ChargeItemRender extends ListItemRender {
  protected override findDrawables(): Renderable[] {
    const back = this.node.find('pinfo')?.findComponents(Renderable) ?? [];
    return [...super.findDrawables().filter((one) => !back.includes(one)), ...back];
  }
}
