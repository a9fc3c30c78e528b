import { type ComponentClass, nameOf, type SceneNode, Widget } from '../engine';
import { getFullScreenUINode } from '../framework/common/uiNodes';

/** The distance between the edges of the effects and those of the item. */
const INSET = 5;

/** Creates a node that covers the whole item, with the component on it. */
export function layerNode(type: ComponentClass): SceneNode {
  const node = getFullScreenUINode(nameOf(type));
  const widget = node.getComponent(Widget)!;
  widget.top = widget.bottom = widget.left = widget.right = INSET;
  node.addComponent(type);
  return node;
}
