import { button, COMMON, image, label, list, lockButton, states } from '../../../kit';
import { node } from '../../../prefab';
import { attrLine, face, suitBlock } from '../tysys/sysstone/pieces';

/* The details of a stone, 344 wide, for windows that show one or two stones. */

const WIDTH = 300;
const [WEAR, OFF, REPLACE, TIP, NONE] = [0, 1, 2, 3, 4];
const inStates = (...on: number[]) => [WEAR, OFF, REPLACE, TIP, NONE].map((state) => on.includes(state));

const { whole, comp8, uiStar } = face({ name: 'stone', at: [-96, 212] });
const stoneName = label({ name: 'name', style: 'itemName', fontSize: 26, at: [0, 306], size: [WIDTH, 40] });
const power = label({ name: 'power', style: 'sum', fontSize: 24, align: 'left', at: [-28, 222] });
const jt = node({ name: 'arrow', at: [138, 222], size: [36, 36] }).with('Sprite');
const lockCom = lockButton({ name: 'lock', at: [138, 172] });
const worn = image(`${COMMON}/flag`, { name: 'worn', at: [-118, 274], size: [92, 32] }).add(
  label({ text: '已佩戴', style: 'flag' }),
);
const rows = list({
  size: [WIDTH, 196],
  at: [0, 36],
  gap: 2,
  row: attrLine({ width: WIDTH, icon: true, marked: true }),
});
const suitInfo = suitBlock({ at: [0, -72], width: WIDTH + 16, wraps: true });

const foot = -240;
const wear = { width: 154, size: 'small', at: [78, foot] } as const;
const btnSwitch = button('yellow', { ...wear, name: 'wear', text: '佩戴' });
const btnSwitch2 = button('yellow', { ...wear, name: 'replace', text: '替换' });
const btnTakeOff = button('blue', { ...wear, name: 'takeOff', text: '卸下' });
const btnUp = button('blue', { name: 'rise', text: '强化', width: 154, size: 'small', at: [-78, foot] });
const buttons = node({ name: 'buttons' }, [btnSwitch, btnSwitch2, btnTakeOff, btnUp]);

const ground = image(`${COMMON}/row`, { name: 'ground', size: [344, 660] });
const root = node({ size: [344, 660] }, [
  ground,
  worn,
  whole,
  stoneName,
  power,
  jt,
  lockCom,
  rows,
  suitInfo,
  buttons,
]);
const btnStateView = buttons.with(
  'StateView',
  states(
    { of: btnSwitch, shown: inStates(WEAR) },
    { of: btnSwitch2, shown: inStates(REPLACE) },
    { of: btnTakeOff, shown: inStates(OFF) },
    {
      of: btnUp,
      shown: inStates(WEAR, OFF, REPLACE, TIP),
      at: [[-78, foot] as const, [-78, foot] as const, [-78, foot] as const, [0, foot] as const, null],
    },
  ),
);
const state1 = root.with('StateView', states({ of: worn, shown: [false, true] }));

export default root.with('HeroStone/UIHeroStoneInfo', {
  stoneName,
  comp8,
  starNode: uiStar.node,
  btnUp,
  btnTakeOff,
  btnSwitch,
  btnSwitch2,
  list: rows,
  state1,
  suitInfo,
  btnStateView,
  btnParent: buttons,
  uiAddStar: uiStar,
  lockCom,
  power,
  jt,
});
