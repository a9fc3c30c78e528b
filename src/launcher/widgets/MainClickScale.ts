import { Component, component, hits } from '../../engine';

declare global {
  interface Components {
    MainClickScale: MainClickScale;
  }
}

/** Enlarges the area in which a small node can be tapped. */
@component('MainClickScale')
export class MainClickScale extends Component {
  /** How much wider and higher than the node this area is */
  rectW = 0;
  rectH = 0;

  override onLoad(): void {
    const { node, rectW, rectH } = this;
    node.hitTest = (screen) => hits(node, screen, rectW, rectH);
  }
}
