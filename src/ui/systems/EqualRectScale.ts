import { component, type SceneNode } from '../../engine';
import { AreaScale } from './AreaScale';

declare global {
  interface Components {
    EqualRectScale: EqualRectScale;
  }
}

/** Stretches a node with this one, each side for itself. */
@component('EqualRectScale')
export class EqualRectScale extends AreaScale {
  protected scale(target: SceneNode, width: number, height: number): void {
    target.setScale(width, height);
  }
}
