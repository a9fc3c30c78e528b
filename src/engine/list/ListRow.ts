import type { Point } from '../math/Vec2';
import type { SceneNode } from '../scene/SceneNode';
import { tween } from '../time/Tween';
import type { List } from './List';

/** How the rows appear when a list is filled. */
export enum ListAnimType {
  None,
  /** Each row grows in its place. */
  Default,
  /** Each row moves up to its place, the lower ones from further away. */
  VerBottomToTop,
}

/** Describes the animation with which a row appears. */
export interface RowEntry {
  launchDefItemAnim: ListAnimType;
  /** The final place of the row. */
  pos: Point;
  seconds: number;
}

/** Moves the node of a row to its place. */
export function enterRow(node: SceneNode, { launchDefItemAnim, pos, seconds }: RowEntry): void {
  if (launchDefItemAnim === ListAnimType.Default) {
    node.setScale(0.5);
    tween(node).to(seconds, { scale: 1 }, 'backInOut').start();
  } else if (launchDefItemAnim === ListAnimType.VerBottomToTop) {
    tween(node).to(seconds, { position: pos }, 'quadOut').start();
  }
}

/**
 * The interface between a list and the component on its rows, which shows the selection and reports taps. It is an
 * interface because the components have different base classes. Rows without such a component are only drawn.
 *
 * The row reports back with `list.selectedId = this.listId`, `list.longSelect(this.listId)` and
 * `list.removeRow(this.node)`. It need not report its size: the list notices changes.
 */
export interface ListRow {
  list: List | null;
  /** The index of the row that the node shows. */
  listId: number;
  selected: boolean;
  /** Called once, after the row was added to the list. */
  _registerEvent(): void;
  renderAnimEvent(entry?: RowEntry): void;
}

export function listRowOn(node: SceneNode): ListRow | null {
  const row = node.components.find((component) => '_registerEvent' in component);
  return (row as unknown as ListRow | undefined) ?? null;
}
