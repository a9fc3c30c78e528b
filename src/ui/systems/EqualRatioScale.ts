import { component, type SceneNode } from '../../engine';
import { AreaScale } from './AreaScale';

declare global {
  interface Components {
    EqualRatioScale: EqualRatioScale;
  }
}

/** Lets a node grow in proportion until it covers this one. */
@component('EqualRatioScale')
export class EqualRatioScale extends AreaScale {
  protected scale(target: SceneNode, width: number, height: number): void {
    target.setScale(Math.max(width, height));
  }
}
