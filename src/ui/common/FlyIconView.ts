import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    FlyIconView: FlyIconView;
  }
}

@component('FlyIconView')
export class FlyIconView extends EntityView {
  /** Seconds from the start of one icon to the start of the next. */
  mulIconInterval = 1;
  /** Seconds that an icon flies. */
  duration = 0.5;
  /** Scale factors: at the start of the flight, and from the start to the end. */
  startScl = 1;
  endScl = 1;
  /** An icon with the child "assetItem". Its clip plays when the icon arrives. */
  targetNode!: SceneNode;
}
