import { Layout, List, ScrollView } from '../../engine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { AssetShowList } from '../../items/AssetShowList';

export const PER_ROW = 4;

/**
 * Shows rewards in rows of four, some of them marked. Fewer than that stand in the middle. The node "taken" of a list is as
 * large as they are, with their names: beside it a tap may close the screen.
 */
export function listRewards(
  list: AssetShowList,
  rewards: readonly AssetInfo[],
  marked?: readonly number[],
): void {
  const { content } = list.node.getComponent(ScrollView)!;
  const layout = content.getComponent(Layout)!;
  const inRow = Math.min(rewards.length, PER_ROW);
  const rows = Math.ceil(rewards.length / PER_ROW);
  const { cellSize, spacingX, spacingY, paddingTop, paddingBottom } = layout;
  const width = inRow * (cellSize.x + spacingX) - spacingX;
  const height = rows * (cellSize.y + spacingY) - spacingY + paddingTop + paddingBottom;
  layout.paddingLeft = (content.width - width) / 2;
  list.node.find('taken')?.setSize(Math.max(width, 0), Math.min(Math.max(height, 0), list.node.height));
  // The list itself keeps what it shows when there is nothing.
  if (rewards.length === 0) list.node.getComponent(List)!.clear();
  list.setListNum(rewards, marked);
}
