import {
  AS_NEEDED,
  atBottom,
  button,
  COLUMN,
  COMMON,
  image,
  label,
  panel,
  popup,
  scroller,
  states,
} from '../../../kit';
import { type Handle, node } from '../../../prefab';
import { IMG } from './pieces';

/* All attributes that a weapon can get by chance: a row for each attribute, a column for each quality. */

const WIDTH = 592;
const NAME = 140;
const CELL = (WIDTH - NAME) / 5;
const COLUMNS = [0, 1, 2, 3, 4] as const;
const xOf = (i: number) => NAME - WIDTH / 2 + (i + 0.5) * CELL;

/** A value with a check box below. */
function cell(i: number, height: number) {
  const mark = image(`${COMMON}/check_on`, { name: 'mark', scale: 0.75 });
  const check = node({ name: 'check', size: [CELL - 4, 44] }, [
    image(`${COMMON}/check_off`, { scale: 0.75 }),
    mark,
  ]);
  check.with('Toggle', { checkMark: mark.node });
  const lb = label({ name: 'lb', style: 'itemName', fontSize: 22, size: [CELL - 6, 30] });
  // centres the value when the check box is hidden
  const lo = node({ name: 'lo', size: [CELL, height] }, [lb, check]);
  lo.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED });
  return node({ name: `column${i}`, at: [xOf(i), 0], size: [CELL, height] }, [lo]);
}

const ROW = 92;
function row(): Handle<Components['WeaponAttr2']> {
  const attrs = node(
    { name: 'attrs', size: [WIDTH, ROW] },
    COLUMNS.map((i) => cell(i, ROW)),
  );
  const lbTitle = label({
    name: 'title',
    style: 'itemName',
    fontSize: 22,
    at: [(NAME - WIDTH) / 2, 0],
    size: [NAME - 10, 80],
  });
  const ground = image(`${IMG}/plate`, { name: 'row', size: [WIDTH, ROW] }).add(lbTitle, attrs);
  return ground.with('WeaponAttr2', { lbTitle, attrs });
}

const TOP = 386;
const loTitle = node(
  { name: 'titles', at: [0, TOP - 50], size: [WIDTH, ROW] },
  COLUMNS.map((i) => cell(i, ROW)),
);
const attrList = scroller({ name: 'rows', size: [WIDTH, 656], at: [0, -38], gap: 0 });
attrList.child('view/content').add(row());

const selectLb = label({ name: 'count', style: 'sum', fontSize: 24, at: [-170, 0] });
const autoWashBt = button('yellow', { name: 'start', text: 300026, width: 260, at: [120, 0] });
const foot = node({ name: 'foot', size: [WIDTH, 100] }, [selectLb, autoWashBt]);
const hint = label({ name: 'hint', text: '洗练时随机获得以上属性' });
const window = panel({ title: '洗练属性', size: [672, 1000] }, [
  image(`${IMG}/plate`, { name: 'ground', at: [0, 10], size: [WIDTH + 12, 764] }),
  loTitle,
  attrList,
  atBottom(foot, 30),
  atBottom(hint, 64),
]);
const stView = window.with(
  'StateView',
  states({ of: foot, shown: [true, false] }, { of: hint, shown: [false, true] }),
);

export default popup(window).with('WpWashAttrListUI', { autoWashBt, selectLb, loTitle, attrList, stView });
