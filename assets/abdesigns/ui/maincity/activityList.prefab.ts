import type { HorizontalDirection, LayoutType, ResizeMode, SelectMode } from '../../../../src/engine';
import { atTop, countDown, image, label, redDot, SCREENS, slot, touchable } from '../../../kit';
import { node } from '../../../prefab';

/* Lies over the sky: a row below the purse, a column at the right edge. */

const GRID: LayoutType.GRID = 3;
const COLUMN: LayoutType.VERTICAL = 2;
const AS_NEEDED: ResizeMode.CONTAINER = 1;
const FROM_RIGHT: HorizontalDirection.RIGHT_TO_LEFT = 1;
const ONE: SelectMode.SINGLE = 1;

/** The column ends above the signs of the town, also on the lowest screens. */
const SMALLER = 0.8;

const topParent = node({ name: 'top', anchor: [1, 1], at: [268, -100], size: [466, 112] });
topParent.with('Layout', {
  type: GRID,
  resizeMode: AS_NEEDED,
  horizontalDirection: FROM_RIGHT,
  spacingX: 6,
  spacingY: 4,
});

const dot = redDot({ at: [28, 38] });
dot.with('RedNodeComp');
const row = node({ name: 'row', size: [96, 117] }, [
  node({ name: 'eff', at: [0, 12] }),
  node({ name: 'bg' }, [
    image(`${SCREENS}/entry`, { at: [0, 16] }),
    slot({ name: 'icon', at: [0, 16], size: [56, 56] }),
    node({ name: 'name_bg', at: [0, -24] }, [label({ name: 'nameLb', style: 'entry', fontSize: 23 })]),
  ]),
  node({ name: 'timeGrp', at: [0, -46], hidden: true }, [
    countDown({ name: 'countdownLb', style: 'entry', fontSize: 21, colour: '#A6F58C' }),
  ]),
  dot,
]);
row.with('Button');
row.with('ListItem');

const downwards = { anchor: [0.5, 1], size: [96, 117] } as const;
const content = node({ name: 'content', ...downwards });
content.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, spacingY: -4 });
const view = node({ name: 'view', ...downwards }, [content]);
view.with('Mask');
const column = node({ name: 'right', at: [314, -158], scale: SMALLER, ...downwards }, [view]);
column.with('ScrollView', { content });
const rightList = column.with('List', { tmpNode: row.node, selectedMode: ONE });

const btnToggle = touchable(
  { name: 'btnToggle', at: [328, -122], size: [56, 72] },
  image(`${SCREENS}/round_next`, { scale: 0.5 }),
);

const lists = node({ size: [720, 0] }, [topParent, column, btnToggle]);
export default atTop(lists).with('MainActListUI', { btnToggle, topParent, rightList });
