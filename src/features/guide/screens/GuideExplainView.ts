import { component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    GuideExplainView: GuideExplainView;
  }
}

@component('GuideExplainView')
export class GuideExplainView extends EntityView {
  /** The bubble: its place is the tip of its tail. */
  posNode!: SceneNode;
  /** Hidden while the bubble does not stand on what it speaks of. */
  tail!: SceneNode;
  /** Who speaks, unless a step names somebody else. */
  defaultHead = '';
  head!: Sprite;
  lb!: Label;
}
