import { component, hits } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    ClickScale: ClickScale;
  }
}

/** Makes a small node easier to hit. */
@component('ClickScale')
export class ClickScale extends BaseComponent {
  /** How much wider and higher than the node the touched area is. */
  rectW = 0;
  rectH = 0;

  override onLoad(): void {
    const { node, rectW, rectH } = this;
    node.hitTest = (screen) => hits(node, screen, rectW, rectH);
  }
}
