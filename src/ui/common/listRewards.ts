import { Layout, List, ScrollView } from '../../engine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { AssetShowList } from '../../items/AssetShowList';

export const PER_ROW = 4;

/**
 * Shows rewards in rows of four, some of them marked; a single shorter row is centred. If the list has a child "taken",
 * it gets the size of the area that the items cover: a tap outside it may close the screen.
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
  // `setListNum` keeps the old items on show when there are none.
  if (rewards.length === 0) list.node.getComponent(List)!.clear();
  list.setListNum(rewards, marked);
}
