import { display, SceneNode, Widget } from '../../engine';
import { managers } from '../managers';

/** The size of the visible area, in design units. */
export const getCanvasSize = (): { width: number; height: number } => ({
  width: display.width,
  height: display.height,
});

export function getUINode(name: string): SceneNode {
  const node = new SceneNode(name);
  // Nodes without a size take no touches.
  node.setSize(0, 0);
  return node;
}

/** Makes a node that is always as large as its parent. */
export function getFullScreenUINode(name: string): SceneNode {
  const node = getUINode(name);
  const widget = node.addComponent(Widget);
  widget.isAlignTop = widget.isAlignBottom = widget.isAlignLeft = widget.isAlignRight = true;
  return node;
}

/** Makes a node as large as the part of the canvas that battles use. */
export function getDuelUINode(name: string): SceneNode {
  const node = getUINode(name);
  node.setSize(managers.WindowMgr.viewPortWidth, managers.WindowMgr.viewPortHeight);
  node.addComponent(Widget);
  return node;
}

/** Aligns all nodes of the subtree at once. */
export function updateAlignmentNode(node: SceneNode): void {
  for (const widget of node.findComponents(Widget)) {
    if (!widget.enabledInHierarchy) continue;
    widget.align();
    widget.markClean();
  }
}

/** Aligns all nodes of the subtree before the next frame is drawn. */
export function dirtyWidgetNode(node: SceneNode): void {
  for (const widget of node.findComponents(Widget)) widget.markDirty();
}
