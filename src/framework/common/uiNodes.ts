import { display, SceneNode, Widget } from '../../engine';
import { managers } from '../managers';

/** What is visible, in design units. */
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

/** As large as its parent, also when that changes. */
export function getFullScreenUINode(name: string): SceneNode {
  const node = getUINode(name);
  const widget = node.addComponent(Widget);
  widget.isAlignTop = widget.isAlignBottom = widget.isAlignLeft = widget.isAlignRight = true;
  return node;
}

/** As large as the part of the canvas that battles use. */
export function getDuelUINode(name: string): SceneNode {
  const node = getUINode(name);
  node.setSize(managers.WindowMgr.viewPortWidth, managers.WindowMgr.viewPortHeight);
  node.addComponent(Widget);
  return node;
}

/** Brings the subtree into place at once. */
export function updateAlignmentNode(node: SceneNode): void {
  for (const widget of node.findComponents(Widget)) {
    if (!widget.enabledInHierarchy) continue;
    widget.align();
    widget.markClean();
  }
}

/** Brings the subtree into place before the next frame is drawn. */
export function dirtyWidgetNode(node: SceneNode): void {
  for (const widget of node.findComponents(Widget)) widget.markDirty();
}
