import { component, Vec2 } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    EqualRatioComp: EqualRatioComp;
  }
}

/** Keeps the sides of its node in proportion. */
@component('EqualRatioComp')
export class EqualRatioComp extends BaseComponent {
  /** Of width to height. */
  ratio = new Vec2(1, 1);
  /** The width follows the height. */
  adaptWid = false;
  /** The height follows the width. */
  adaptHgt = false;

  override onLoad(): void {
    this.node.on('size-changed', this.freshRatio, this);
    this.freshRatio();
  }

  freshRatio(): void {
    const { node, ratio } = this;
    const width = this.adaptWid ? (node.height / ratio.y) * ratio.x : node.width;
    // From the height itself nothing new would follow, but for a last digit that changes for ever.
    const height = this.adaptHgt && !this.adaptWid ? (width / ratio.x) * ratio.y : node.height;
    node.setSize(width, height);
  }
}
