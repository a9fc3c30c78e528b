import { type Button, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ChickenRunSciDiceView: ChickenRunSciDiceView;
  }
}

/** Six dice, each with another number up. */
@component('ChickenRunSciDiceView')
export class ChickenRunSciDiceView extends EntityView {
  onClickPoint: (button: Button, side: string) => void = () => {};
}
