import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    FundMainView: FundMainView;
  }
}

@component('FundMainView')
export class FundMainView extends EntityView {
  /** Parent of the fund's page. */
  tabNode!: SceneNode;
  /** One button for each fund; the others are copies of the first child. */
  btnLayout!: SceneNode;
}
