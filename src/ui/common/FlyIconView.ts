import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    FlyIconView: FlyIconView;
  }
}

@component('FlyIconView')
export class FlyIconView extends EntityView {
  /** Seconds from one take-off to the next. */
  mulIconInterval = 1;
  /** Seconds of a flight. */
  duration = 0.5;
  /** Shares of the icon's own size: at the start, and what becomes of that on the way. */
  startScl = 1;
  endScl = 1;
  /** An icon, with the child "assetItem". Its clip plays on arrival. */
  targetNode!: SceneNode;
}
