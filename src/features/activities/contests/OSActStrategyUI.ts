import { component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    OSActStrategyUI: OSActStrategyUI;
  }
}

@component('OSActStrategyUI')
export class OSActStrategyUI extends EntityView {
  title!: Label;
  desc!: Label;
  list!: List;
}
