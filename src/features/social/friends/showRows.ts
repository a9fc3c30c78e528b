import type { List } from '../../../engine';
import type { FriendRow, FriendRowKind } from './FriendDefine';
import { UIFriendListItem } from './UIFriendListItem';

export function showRows<R extends FriendRow>(
  list: List,
  rows: readonly R[],
  kindOf: (row: R) => FriendRowKind,
): void {
  list.renderEvent = (node, at) =>
    node.getComponent(UIFriendListItem)!.updateData(kindOf(rows[at]!), rows[at]!);
  list.numItems = rows.length;
}
