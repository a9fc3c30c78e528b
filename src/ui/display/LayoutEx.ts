import { component, Layout, type SceneNode, Widget } from '../../engine';

declare global {
  interface Components {
    LayoutEx: LayoutEx;
  }
}

/** A layout that ignores children, such as a background, whose widget is aligned to the layout's own node. */
@component('LayoutEx')
export class LayoutEx extends Layout {
  protected override gather(): SceneNode[] {
    return super.gather().filter((child) => child.getComponent(Widget)?.target !== this.node);
  }
}
