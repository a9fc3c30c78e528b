import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    GuideSkipView: GuideSkipView;
  }
}

@component('GuideSkipView')
export class GuideSkipView extends EntityView {
  /** Called by the button. */
  clickSkipBtn: () => void = () => {};
}
