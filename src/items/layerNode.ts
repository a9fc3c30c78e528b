import { type ComponentClass, nameOf, type SceneNode, Widget } from '../engine';
import { getFullScreenUINode } from '../framework/common/uiNodes';

/** Effects end so far inside the edge of their item. */
const INSET = 5;

/** A node over the whole item, with the component on it. */
export function layerNode(type: ComponentClass): SceneNode {
  const node = getFullScreenUINode(nameOf(type));
  const widget = node.getComponent(Widget)!;
  widget.top = widget.bottom = widget.left = widget.right = INSET;
  node.addComponent(type);
  return node;
}
