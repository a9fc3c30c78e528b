import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MLineTargetUI: MLineTargetUI;
  }
}

@component('MLineTargetUI')
export class MLineTargetUI extends EntityView {
  targetList!: List;
}
