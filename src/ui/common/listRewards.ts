import { Layout, List, ScrollView } from '../../engine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { AssetShowList } from '../../items/AssetShowList';

export const PER_ROW = 4;

/** Shows rewards in rows of four, some of them marked. Fewer than that stand in the middle. */
export function listRewards(
  list: AssetShowList,
  rewards: readonly AssetInfo[],
  marked?: readonly number[],
): void {
  const { content } = list.node.getComponent(ScrollView)!;
  const layout = content.getComponent(Layout)!;
  const inRow = Math.min(rewards.length, PER_ROW);
  const room = inRow * layout.cellSize.x + (inRow - 1) * layout.spacingX;
  layout.paddingLeft = (content.width - room) / 2;
  // The list itself keeps what it shows when there is nothing.
  if (rewards.length === 0) list.node.getComponent(List)!.clear();
  list.setListNum(rewards, marked);
}
