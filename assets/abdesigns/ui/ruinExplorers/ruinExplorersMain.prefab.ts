import { SysDefine } from '../../../../src/base/SysDefine';
import {
  AS_NEEDED,
  ball,
  between,
  button,
  countDown,
  entry,
  image,
  label,
  LINE,
  list,
  notice,
  opens,
  page,
  redDot,
  scene,
  sheet,
  sideBySide,
} from '../../../kit';
import { call, node } from '../../../prefab';
import { digger, PLACE, SPADE } from './parts';

/* The ruins: the player's spades, the possible finds, and the tasks that give more spades. */

const SPADES = 8;

const uiProgress = ball({ name: 'ball' });
const resNum = label({ name: 'held', text: '0', style: 'number', fontSize: 30, align: 'right' });
const basResNum = label({ name: 'need', text: '/1', style: 'number', fontSize: 24, align: 'left' });
const numbers = node({ name: 'numbers', at: [0, -42], size: [0, 40] }, [resNum, basResNum]);
numbers.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 1, alignVertical: true });
const spades = (name: string, opacity: number) =>
  Array.from({ length: SPADES }, (_, i) =>
    image(SPADE, {
      name: `${name}${i + 1}`,
      at: [(i - (SPADES - 1) / 2) * 54, 0],
      size: [44, 44],
      opacity,
    }),
  );
const icons = spades('spade', 255);
const bag = notice([460, 60], { name: 'spades', at: [112, -58] }).add(...spades('room', 45), ...icons);

const red = redDot({ at: [176, 36] });
const play = button('yellow', { name: 'enter', text: '进入遗迹', width: 380, at: [40, -4] }).add(red);
const tools = node({ name: 'tools' }, [
  node({ name: 'full', at: [-262, -96] }, [uiProgress, image(SPADE, { at: [0, 14] }), numbers]),
  bag,
]);
const uiTool = tools.with('RuinExplorers/UIRuinExplorersTool', {
  icons,
  uiProgress,
  resNum,
  basResNum,
  red: red.with('RedNodeComp'),
});
play.set({ clickEvents: [call(uiTool, 'onClickBtn')] });

const layout = node({ name: 'finds', anchor: [0, 0.5], at: [30, -142], size: [0, 77] });
layout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 16, alignVertical: true });
const taskList = list({ name: 'tasks', size: [640, 380], row: 'ui/tysys/commonTask/commonTaskItem' });

const shopDot = redDot({ at: [28, 28] });
const btnShop = entry('ui/icon/sys_icon/sys_13', '商店', { name: 'shop', at: [308, -144] }).add(shopDot);
const time = countDown({ name: 'time', style: 'amount' });
const actName = label({ name: 'name', style: 'page' });

const ground = image(PLACE, { name: 'ground' });
const diggers = [
  digger(9, 0.62, { at: [-172, -22] }),
  digger(13, 0.6, { at: [0, 6] }),
  digger(5, 0.62, { at: [170, -24], mirrored: true }),
];

const root = page(
  {
    title: actName,
    help: 3140048,
    head: [
      sideBySide({ at: [212, -42], gap: 10 }, [label({ text: '剩余', style: 'name', fontSize: 23 }), time]),
      btnShop,
    ],
    scene: scene({ ground, height: 770 }, diggers),
    foot: [play],
  },
  [
    sheet({ height: 612 }, [
      tools,
      label({ text: '商店可换', style: 'heading', fontSize: 25, align: 'left', at: [-112, -142] }),
      layout,
    ]).add(between(taskList, 204, 0)),
  ],
);
root.with('ClickOptComp', {
  optItems: [
    opens(btnShop, SysDefine.RuinExplorersShopEntry, { param: '_genShopParam', condition: '_checkShopOpen' }),
  ],
});
export default root.with('RuinExplorers/UIRuinExplorersMain', {
  uiTool,
  btnShop,
  layout,
  task: taskList.node.with('UICommonTaskConent', { taskList, actTask: true }),
  time,
  shopRed: shopDot.with('RedNodeComp'),
  actName,
  ground,
  diggers,
});
