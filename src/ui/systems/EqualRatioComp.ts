import { component, Vec2 } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    EqualRatioComp: EqualRatioComp;
  }
}

/** Keeps the proportions of its node. */
@component('EqualRatioComp')
export class EqualRatioComp extends BaseComponent {
  /** Width to height. */
  ratio = new Vec2(1, 1);
  /** Whether the width is calculated from the height. */
  adaptWid = false;
  /** Whether the height is calculated from the width. */
  adaptHgt = false;

  override onLoad(): void {
    this.node.on('size-changed', this.freshRatio, this);
    this.freshRatio();
  }

  freshRatio(): void {
    const { node, ratio } = this;
    const width = this.adaptWid ? (node.height / ratio.y) * ratio.x : node.width;
    // With `adaptWid` the height stays as it is: calculating it back from the width would change its last digit again
    // and again.
    const height = this.adaptHgt && !this.adaptWid ? (width / ratio.x) * ratio.y : node.height;
    node.setSize(width, height);
  }
}
