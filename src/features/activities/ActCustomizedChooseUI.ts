import { type Button, component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    ActCustomizedChooseUI: ActCustomizedChooseUI;
  }
}

@component('ActCustomizedChooseUI')
export class ActCustomizedChooseUI extends EntityView {
  btnSure!: Button;
  /** The places, those that are fixed first. */
  rewardList!: List;
  /** What may fill the chosen place. */
  chooseList!: List;
}
