import { component, type SceneNode } from '../../engine';
import { AreaScale } from './AreaScale';

declare global {
  interface Components {
    EqualRatioScale: EqualRatioScale;
  }
}

/** Scales the target in proportion, so that it covers this node. */
@component('EqualRatioScale')
export class EqualRatioScale extends AreaScale {
  protected scale(target: SceneNode, width: number, height: number): void {
    target.setScale(Math.max(width, height));
  }
}
