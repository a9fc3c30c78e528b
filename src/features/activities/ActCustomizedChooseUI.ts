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
  /** All places of the reward, the fixed ones first. */
  rewardList!: List;
  /** Items to choose from for the selected place. */
  chooseList!: List;
}
