import {
  atBottom,
  between,
  button,
  COMMON,
  image,
  label,
  list,
  page,
  sheet,
  slot,
  states,
} from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';

/* The list of guilds that the player can join. */

const iconSp = slot({ name: 'flag', at: [-286, 0], size: [84, 84] });
const text = (name: string, at: readonly [number, number], width: number) =>
  label({ name, style: 'caption', align: 'left', at, size: [width, 30] });
const armyNameLb = label({
  name: 'name',
  style: 'heading',
  fontSize: 27,
  align: 'left',
  at: [-230, 28],
  size: [230, 38],
});
const lvLb = text('level', [68, 27], 90);
const headNameLb = text('leader', [-176, -8], 340);
const cntLb = text('members', [68, -38], 90);
const reqLb = text('needs', [-230, -38], 220);
const ask = button('green', { name: 'ask', text: '申请', width: 140, size: 'small' });
const withdraw = button('blue', { name: 'withdraw', text: '取消申请', width: 140, size: 'small' });
const answer = node({ name: 'answer', at: [254, 0], size: [140, 64] }, [ask, withdraw]);
const reqState = answer.with(
  'StateView',
  states({ of: ask, shown: [true, false] }, { of: withdraw, shown: [false, true] }),
);
const row = image(`${COMMON}/row`, { name: 'guild', size: [688, ROW_HEIGHT] }).add(
  iconSp,
  armyNameLb,
  lvLb,
  label({ text: '等级', style: 'caption', align: 'left', at: [14, 27] }),
  label({ text: '会长', style: 'caption', align: 'left', at: [-230, -8] }),
  headNameLb,
  label({ text: '成员', style: 'caption', align: 'left', at: [14, -38] }),
  cntLb,
  reqLb,
  answer,
);
row.with('ArmyItem', {
  armyNameLb,
  reqLb,
  iconSp,
  headNameLb,
  cntLb,
  lvLb,
  reqState,
  buttons: [ask, withdraw],
});

const guilds = list({ size: [720, 900], edge: 16, row });
const find = button('blue', { name: 'find', text: '查找公会', width: 260, at: [-150, 0] });
const create = button('yellow', { name: 'create', text: '创建公会', width: 280, at: [144, 0] });

export default page({ title: 7104004, help: 3140054, bare: true }, [
  sheet({ top: 104 }).add(
    between(guilds, 10, 112),
    atBottom(node({ name: 'buttons', size: [720, 88] }, [find, create]), 14),
  ),
]).with('ArmyListView', { list: guilds, btnFind: find, btnCreate: create });
