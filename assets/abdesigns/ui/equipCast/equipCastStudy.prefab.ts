import {
  AS_NEEDED,
  bar,
  button,
  COLUMN,
  COMMON,
  image,
  label,
  panel,
  popup,
  sideBySide,
  states,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { call, node } from '../../../prefab';
import { bookIcon, column, conditionRow, costPlace, propRow } from './pieces';

/* The window of a course: its book, the gains and costs of the next level, and the duration. */

const WIDTH = 608;
const LEFT = -WIDTH / 2;

const icon = bookIcon(
  120,
  { style: 'heading', fontSize: 30, align: 'left', at: [84, 26] },
  { name: 'book', at: [LEFT + 70, 0] },
);
const bookBar = bar('power', { name: 'bar', width: 380, at: [LEFT + 344, -22] });
const head = node({ name: 'head', size: [WIDTH, 132] }, [icon, bookBar]);

const lvProp = propRow(WIDTH);
const lvPropLayout = column('props', propRow(WIDTH), WIDTH);
const maxLvPropLayout = column('best', propRow(WIDTH, ''), WIDTH);
const props = node({ name: 'gains', size: [WIDTH, 0] }, [lvProp, lvPropLayout, maxLvPropLayout]);
props.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED, spacingY: 2 });

const line = (name: string) => image(`${COMMON}/thread`, { name, size: [WIDTH, 12] });
const conditionLayout = column('conditions', conditionRow(WIDTH), WIDTH);
const costLayout = sideBySide({ name: 'costs', gap: 24 }, [costPlace()]);
costLayout.set({ size: [0, 150] });
const timeLb = label({ name: 'time', style: 'sum', fontSize: 30, align: 'left', at: [-40, 12] });
const vipLb = label({ name: 'vip', style: 'caption', colour: textColours.enough, at: [0, -22] });
const time = node({ name: 'duration', size: [WIDTH, 72] }, [
  label({ text: '研究时间', align: 'right', at: [-56, 12] }),
  timeLb,
  vipLb,
]);

const press = (tone: 'yellow' | 'blue', name: string, text: string, width: number, x: number) =>
  button(tone, { name, text, width, size: 'large', at: [x, 0] });
const start = press('yellow', 'start', '开始研究', 300, 0);
const cancel = press('blue', 'cancel', '取消研究', 230, -132);
const faster = press('yellow', 'faster', '加速', 230, 132);
const leave = press('blue', 'leave', '取消等待', 300, 0);
const full = label({ name: 'full', text: '已达最高等级', style: 'heading' });
const buttons = node({ name: 'buttons', size: [WIDTH, 110] }, [start, cancel, faster, leave, full]);

const window = panel({ title: '课程研究', help: 3140019, size: [672, 960] }, [
  head,
  props,
  line('line1'),
  conditionLayout,
  costLayout,
  time,
  buttons,
]);
window.with('LayoutEx', {
  type: COLUMN,
  resizeMode: AS_NEEDED,
  alignHorizontal: true,
  paddingTop: 104,
  paddingBottom: 40,
  spacingY: 10,
});
const root = popup(window);
const only = (...on: number[]) => [0, 1, 2, 3].map((one) => on.includes(one));
const state = root.with(
  'StateView',
  states(
    { of: start, shown: only(0) },
    { of: cancel, shown: only(1) },
    { of: faster, shown: only(1) },
    { of: full, shown: only(2) },
    { of: leave, shown: only(3) },
    ...[conditionLayout, costLayout, time].map((of) => ({ of, shown: only(0, 1, 3) })),
  ),
);
const view = root.with('EquipCastStudyView', {
  state,
  bookIcon: icon,
  bookBar,
  bookProgLb: bookBar.child('num').get('Label'),
  lvProp,
  lvPropLayout,
  maxLvPropLayout,
  conditionLayout,
  costLayout,
  timeLb,
  vipLb,
});
start.set({ clickEvents: [call(view, 'onClickStart')] });
cancel.set({ clickEvents: [call(view, 'onClickCancel')] });
faster.set({ clickEvents: [call(view, 'onClickSpeed')] });
leave.set({ clickEvents: [call(view, 'onClickCancelWait')] });
export default view;
