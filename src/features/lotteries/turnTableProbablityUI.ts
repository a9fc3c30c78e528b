import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    turnTableProbablityUI: turnTableProbablityUI;
  }
}

@component('turnTableProbablityUI')
export class turnTableProbablityUI extends EntityView {
  list!: List;
  closeView: () => void = () => {};
}
