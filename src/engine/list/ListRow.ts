import type { Point } from '../math/Vec2';
import type { SceneNode } from '../scene/SceneNode';
import type { List } from './List';

/** How rows come in when a list fills. */
export enum ListAnimType {
  None,
  /** Each grows in its place. */
  Default,
  /** Each comes up from below the view. */
  VerBottomToTop,
}

/** Asks a row to come in. */
export interface RowEntry {
  launchDefItemAnim: ListAnimType;
  /** Where the row belongs. */
  pos: Point;
}

/**
 * What a list knows of the component on its rows, which shows the selection and passes on taps. It is an interface
 * because these components have different bases; a row without one is only drawn.
 *
 * The row reports back with `list.selectedId = this.listId`, `list.longSelect(this.listId)` and
 * `list.removeRow(this.node)`. Its size it need not report: the list hears of each new one.
 */
export interface ListRow {
  list: List | null;
  /** The index of what the row shows. */
  listId: number;
  selected: boolean;
  /** Called once, when the row belongs to the list. */
  _registerEvent(): void;
  renderAnimEvent(entry?: RowEntry): void;
}

export function listRowOn(node: SceneNode): ListRow | null {
  const row = node.components.find((component) => '_registerEvent' in component);
  return (row as unknown as ListRow | undefined) ?? null;
}
