import { component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    GuideExplainView: GuideExplainView;
  }
}

@component('GuideExplainView')
export class GuideExplainView extends EntityView {
  /** The bubble; its anchor is the tip of the tail. */
  posNode!: SceneNode;
  /** Hidden when the bubble does not stand on its target. */
  tail!: SceneNode;
  /** Name of the speaker's picture, unless the step names another. */
  defaultHead = '';
  head!: Sprite;
  lb!: Label;
}
