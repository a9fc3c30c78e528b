import { button, COLUMNS, COMMON, GRID, image, label, list, panel, popup, states } from '../../../kit';
import { ITEM_SIZE } from '../../../kit/measures';
import { node, point } from '../../../prefab';

const labelIndex = label({ name: 'round', style: 'sum', at: [-266, 0] });
const heroNode = node({ name: 'heroes', at: [40, 0], size: [620, 242], scale: 0.8 });
heroNode.with('Layout', {
  type: GRID,
  constraint: COLUMNS,
  constraintNum: 5,
  cellSize: point(ITEM_SIZE, ITEM_SIZE),
  spacingX: 10,
  spacingY: 10,
});
const row = image(`${COMMON}/row`, { size: [608, 224] }).add(labelIndex, heroNode);
row.with('UIRecruitContinuousItem', { labelIndex, heroNode });

const rounds = list({ size: [608, 690], at: [0, 8], row });
const labelProgress = label({ name: 'progress', style: 'heading', at: [0, 382] });
const btnStop = button('danger', { name: 'stop', text: '停止', width: 240, at: [0, -400] });
const btnClose = button('yellow', { name: 'done', text: '完成', width: 240, at: [0, -400] });

const window = panel({ title: '连续召唤', size: [672, 1020] }, [labelProgress, rounds, btnStop, btnClose]);
const btnState = window.with(
  'StateView',
  states({ of: btnStop, shown: [true, false] }, { of: btnClose, shown: [false, true] }),
);
const root = popup(window);
root.get('EmptyCloseComp').set({ enabled: false });

export default root.with('UIRecruitContinuousResultMain', {
  list: rounds,
  labelProgress,
  btnState,
  btnStop,
  btnClose,
});
