import { type SceneNode, Widget } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

/**
 * The base of the parts of an item, such as icon and amount. Each is on its own child node, created when first needed.
 */
export class AssetBaseComp extends BaseComponent {
  /** The path of the part's prefab; a part without one has `genNode`, which creates its node. */
  static readonly prefabPath: string = '';
  static readonly genNode?: () => SceneNode;

  /** Whether the last drawing of the item used this part; unused parts are hidden. */
  beUse = false;

  /** The distance to the parent's edge; 0 if the part is not aligned to that edge. */
  getTop(): number {
    const widget = this.widget();
    return widget?.isAlignTop ? widget.top : 0;
  }

  getBottom(): number {
    const widget = this.widget();
    return widget?.isAlignBottom ? widget.bottom : 0;
  }

  getLeft(): number {
    const widget = this.widget();
    return widget?.isAlignLeft ? widget.left : 0;
  }

  getRight(): number {
    const widget = this.widget();
    return widget?.isAlignRight ? widget.right : 0;
  }

  /** Moves the edges of the part outwards by these distances. */
  adjust(top: number, bottom: number, left: number, right: number): void {
    this.radjust(this.widget(), top, bottom, left, right);
  }

  /** Like `adjust`, for any widget. One that is centred moves by both distances of its direction. */
  radjust(widget: Widget | null, top: number, bottom: number, left: number, right: number): void {
    if (!widget) return;
    if (widget.isAlignVerticalCenter) widget.verticalCenter -= top + bottom;
    else {
      if (widget.isAlignTop) widget.top -= top;
      if (widget.isAlignBottom) widget.bottom -= bottom;
    }
    if (widget.isAlignHorizontalCenter) widget.horizontalCenter -= left + right;
    else {
      if (widget.isAlignLeft) widget.left -= left;
      if (widget.isAlignRight) widget.right -= right;
    }
  }

  private widget(): Widget | null {
    return this.node.getComponent(Widget);
  }
}
