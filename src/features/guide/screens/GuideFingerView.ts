import { type ClipPlayer, component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    GuideFingerView: GuideFingerView;
  }
}

@component('GuideFingerView')
export class GuideFingerView extends EntityView {
  fingerAni!: ClipPlayer;
  /** A light behind the target. */
  bgNode!: SceneNode;
  bgAni: ClipPlayer | null = null;
  /** Seconds from one tap to the next. */
  interval = 2;
  /** So near to an edge the hand comes from the other side. */
  canvasWidDis = 80;
  canvasHgtDis = 100;
}
