import { component, type Label } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    CostItemComp: CostItemComp;
  }
}

/** What something costs. */
@component('CostItemComp')
export class CostItemComp extends BaseComponent {
  lbNum!: Label;
}
