import { type Button, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    UIWarehouseTips: UIWarehouseTips;
  }
}

@component('UIWarehouseTips')
export class UIWarehouseTips extends EntityView {
  /** Gives heroes away. */
  btn1!: Button;
  /** Buys places. */
  btn2!: Button;
}
