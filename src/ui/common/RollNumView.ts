import { component, type Label } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    RollNumView: RollNumView;
  }
}

@component('RollNumView')
export class RollNumView extends EntityView {
  lb!: Label;
}
