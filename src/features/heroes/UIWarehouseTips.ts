import { type Button, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    UIWarehouseTips: UIWarehouseTips;
  }
}

@component('UIWarehouseTips')
export class UIWarehouseTips extends EntityView {
  /** Opens the screen where heroes can be given back. */
  btn1!: Button;
  /** Buys more places. */
  btn2!: Button;
}
