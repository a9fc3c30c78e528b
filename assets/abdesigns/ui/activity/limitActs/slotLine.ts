import type { SceneNode } from '../../../../../src/engine';
import { AS_NEEDED, LINE } from '../../../../kit/layout';
import { type Handle, node } from '../../../../prefab';

/** Lines up its children from the left. */
export function slotLine(name: string, at: readonly [x: number, y: number], gap = 10): Handle<SceneNode> {
  const line = node({ name, anchor: [0, 0.5], at, size: [0, 92] });
  line.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: gap, alignVertical: true });
  return line;
}
