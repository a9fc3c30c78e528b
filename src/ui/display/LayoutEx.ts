import { component, Layout, type SceneNode, Widget } from '../../engine';

declare global {
  interface Components {
    LayoutEx: LayoutEx;
  }
}

/** A layout that leaves out the children whose widget has its node as the target, such as a background. */
@component('LayoutEx')
export class LayoutEx extends Layout {
  protected override gather(): SceneNode[] {
    return super.gather().filter((child) => child.getComponent(Widget)?.target !== this.node);
  }
}
