import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    FundMainView: FundMainView;
  }
}

@component('FundMainView')
export class FundMainView extends EntityView {
  /** Where the fund hangs. */
  tabNode!: SceneNode;
  /** A button a fund: its first child is the pattern. */
  btnLayout!: SceneNode;
}
