import { ITEM } from '../../../../../content/tables/items';
import { ASSET } from '../../../../../src/base/ASSET';

import {
  assetItem,
  atBottom,
  button,
  chips,
  COMMON,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
  redDot,
  slot,
  states,
  touchable,
} from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { call, color, node } from '../../../../prefab';

/* A raffle: eight prizes around an egg, over which a light runs. */

/** The places of the prizes, clockwise from the upper left corner. */
const PLACES = [
  [-1, 1],
  [0, 1],
  [1, 1],
  [1, 0],
  [1, -1],
  [0, -1],
  [-1, -1],
  [-1, 0],
] as const;
const PITCH = 164;

const slots = PLACES.map(([x, y], i) => {
  const light = image('ui/common/img/item_ready', { name: 'light' });
  const choose = touchable(
    { name: 'cm_btn_cz', at: [-46, -44] },
    image(`${COMMON}/btn_green_small`, { size: [56, 42] }),
    label({ text: '换', style: 'amount', fontSize: 22, at: [0, 2] }),
  );
  const one = node({ name: `slot${i}`, at: [x * PITCH, y * PITCH], size: [150, 150] }, [
    light,
    assetItem({ name: 'assetItem' }),
    choose,
  ]);
  one.with('StateView', states({ of: light, shown: [false, true] }));
  return one;
});
const itemsNode = node({ name: 'itemsNode', at: [0, 142] }, slots);

function draw(name: string, text: string, tone: 'blue' | 'yellow', x: number) {
  const spIcon = slot({ name: 'icon', at: [-26, 22], size: [34, 34] });
  const lbNum = label({ name: 'num', style: 'number', fontSize: 25, at: [16, 22] });
  const cost = node({ name: 'cost', size: [96, 44] }, [spIcon, lbNum]);
  const face = button(tone, { name, text, size: 'large', width: 192, at: [x, 58] });
  face.child('Label').set({ at: [0, -13], size: [160, 32] });
  face.add(cost);
  return {
    face,
    cost: cost.with('CostItemComp', {
      spIcon,
      lbNum,
      defColor: color('#FFFFFF'),
      lackColor: color(textColours.lackingOnDark),
    }),
  };
}
const one = draw('one', '抽 1 次', 'blue', -204);
const ten = draw('ten', '抽 10 次', 'blue', 0);
const twenty = draw('twenty', '抽 20 次', 'yellow', 204);
const singleFreeLb = label({ name: 'free', style: 'caption', fontSize: 22, at: [-204, 118] });
const dot = redDot({ at: [86, 38] });
one.face.add(dot);
const tick = image(`${COMMON}/check_on`, { name: 'tick' });
const skip = touchable({ name: 'skip', at: [-272, -34] }, image(`${COMMON}/check_off`), tick);

const words = node({ name: 'row', size: [500, 34] }, [
  label({ name: 'name', style: 'caption' }),
  label({ name: 'label1', style: 'caption' }),
  label({ name: 'asset', style: 'caption', colour: '#8640BA' }),
]);
words.with('Layout', { type: LINE, spacingX: 2, alignHorizontal: true, alignVertical: true });
const recordList = list({ name: 'records', size: [500, 76], gap: 6, row: words, at: [-30, -212] });
const records = touchable(
  { name: 'record', at: [272, -186] },
  image('ui/eggUnion/img/records', { scale: 0.8 }),
  label({ text: '记录', style: 'entry', at: [0, -36] }),
);
const cntLb = label({ name: 'count', style: 'caption', at: [0, -150] });

const purse = chips({ at: [300, -34] });
const root = popup(
  panel({ title: '联盟抽奖', help: 3140089, size: [672, 1060] }, [
    itemsNode,
    image('ui/icon/egg_icon/zd_egg_3', { name: 'egg', at: [0, 142], scale: 0.84 }),
    cntLb,
    recordList,
    atBottom(
      node({ name: 'draws', size: [608, 220] }, [
        one.face,
        ten.face,
        twenty.face,
        singleFreeLb,
        skip,
        label({ text: '跳过动画', align: 'left', at: [-238, -34] }),
        purse,
      ]),
      12,
    ),
    records,
  ]),
);
root.with('ResourceBarsComp', {
  parentNode: purse,
  compList: [{ proId: ASSET.item, subId: ITEM.eggTicket }, { proId: ASSET.diamond }],
});
const view = root.with('EggUnionRaffleView', {
  cntLb,
  itemsNode,
  singleCost: one.cost,
  tenCost: ten.cost,
  twentyCost: twenty.cost,
  singleFreeLb,
  singleFreeRed: dot.with('RedNodeComp'),
  skipState: skip.with('StateView', states({ of: tick, shown: [false, true] })),
  recordList,
});
one.face.set({ clickEvents: [call(view, 'onEditorClickDraw', '1')] });
ten.face.set({ clickEvents: [call(view, 'onEditorClickDraw', '10')] });
twenty.face.set({ clickEvents: [call(view, 'onEditorClickDraw', '20')] });
skip.set({ clickEvents: [call(view, 'onClickSkip')] });
records.set({ clickEvents: [call(view, 'onClickRecord')] });
export default view;
