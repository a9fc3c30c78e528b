import { component, type SceneNode } from '../../engine';
import { AreaScale } from './AreaScale';

declare global {
  interface Components {
    EqualRectScale: EqualRectScale;
  }
}

/** Scales the target with this node, width and height separately. */
@component('EqualRectScale')
export class EqualRectScale extends AreaScale {
  protected scale(target: SceneNode, width: number, height: number): void {
    target.setScale(width, height);
  }
}
