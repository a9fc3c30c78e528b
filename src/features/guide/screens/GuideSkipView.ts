import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    GuideSkipView: GuideSkipView;
  }
}

@component('GuideSkipView')
export class GuideSkipView extends EntityView {
  button!: SceneNode;
  /** Called by the button. */
  clickSkipBtn: () => void = () => {};
}
