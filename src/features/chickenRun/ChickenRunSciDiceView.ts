import { type Button, component } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ChickenRunSciDiceView: ChickenRunSciDiceView;
  }
}

/** Six buttons, one for each number of the die. */
@component('ChickenRunSciDiceView')
export class ChickenRunSciDiceView extends EntityView {
  onClickPoint: (button: Button, side: string) => void = () => {};
}
