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
  /** Pixels from the screen's edge within which the hand comes from the middle. */
  canvasWidDis = 80;
  canvasHgtDis = 100;
}
