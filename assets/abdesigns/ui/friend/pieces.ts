import type { SceneNode } from '../../../../src/engine';
import { atBottom, between, list } from '../../../kit';
import { FOOT } from '../../../kit/pieces/page';
import { type AnyHandle, type Handle, node } from '../../../prefab';

/** The y at which the sheet of the friends' screen begins. */
export const BODY = 104;

/** A page on the sheet, down to the foot of the screen with the page's buttons. */
export function body(content: readonly AnyHandle[], foot: readonly AnyHandle[]): Handle<SceneNode> {
  const root = node({ size: [720, 1280 - BODY] }, [
    ...content,
    atBottom(node({ name: 'buttons', size: [720, FOOT] }, foot), 0),
  ]);
  root.with('Widget', { isAlignTop: true, isAlignBottom: true });
  return root;
}

export const people = (top: number) =>
  between(list({ size: [720, 1280 - BODY - FOOT - top], edge: 16, row: 'ui/friend/friendItem' }), top, FOOT);
