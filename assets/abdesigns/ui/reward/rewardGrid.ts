import { COLUMNS, list } from '../../../kit';
import { ITEM_SIZE } from '../../../kit/measures';
import { type Handle, node, point } from '../../../prefab';

const PER_ROW = 4;
const gap = { x: 40, y: 44 };
/** Height of the name below an item. */
const NAME = 38;

/** The height of a grid with this number of rows. */
export const heightOf = (rows: number) => 12 + rows * ITEM_SIZE + (rows - 1) * gap.y + NAME;

/** A list of rewards, four in a row, which follows the size of its node. */
export function rewardGrid(
  size: readonly [width: number, height: number],
  { centred = false, ...place }: { at?: readonly [number, number]; name?: string; centred?: boolean } = {},
): Handle<Components['AssetShowList']> {
  const items = list({ size, row: 'ui/commonDuel/assets/assetItem', grid: true, ...place });
  const isAlign = { isAlignTop: true, isAlignBottom: true, isAlignLeft: true, isAlignRight: true };
  items.child('view').with('Widget', isAlign);
  const room = PER_ROW * ITEM_SIZE + (PER_ROW - 1) * gap.x;
  items
    .child('view/content')
    .get('Layout')
    .set({
      spacingX: gap.x,
      spacingY: gap.y,
      paddingTop: 12,
      paddingBottom: NAME,
      paddingLeft: (size[0] - room) / 2,
      constraint: COLUMNS,
      constraintNum: PER_ROW,
      cellSize: point(ITEM_SIZE, ITEM_SIZE),
      alignVertical: centred,
    });
  if (centred) items.add(node({ name: 'taken' }));
  return items.with('AssetShowList');
}
