import { ASSET } from '../../../../src/base/ASSET';
import {
  AS_NEEDED,
  assetItem,
  atBottom,
  bar,
  button,
  chestBox,
  chips,
  countDown,
  entry,
  GRID,
  image,
  label,
  LINE,
  listAcross,
  notice,
  page,
  redDot,
  scene,
  sideBySide,
  slot,
  states,
  touchable,
} from '../../../kit';
import { buttonTones, textColours } from '../../../kit/colours';
import { call, color, node } from '../../../prefab';

/* A game with eight cards face down. The board shows their rewards, but not which card has which reward. */

/** The price of a card. Code copies the first child for each currency. */
function costs(at: readonly [number, number], colour: string) {
  const spIcon = slot({ name: 'icon', at: [-28, 0], size: [38, 38] });
  const lbNum = label({ name: 'num', style: 'sum', fontSize: 27, colour, align: 'left', at: [-5, 0] });
  const cost = node({ name: 'cost', size: [96, 44] }, [spIcon, lbNum]);
  cost.with('CostItemComp', {
    spIcon,
    lbNum,
    defColor: color(colour),
    lackColor: color(colour === onDark ? textColours.lackingOnDark : textColours.lackingOnButton),
  });
  const line = node({ name: 'costs', at }, [cost]);
  line.with('Layout', { type: LINE, resizeMode: AS_NEEDED, alignVertical: true });
  return line;
}

const newNoticeLb = label({ name: 'get', style: 'name', fontSize: 22 });
const newNoticeLb1 = label({ name: 'reward', style: 'name', fontSize: 22 });
const newest = node({ name: 'newest', at: [0, -116] }, [newNoticeLb, newNoticeLb1]);
newest.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 6, alignVertical: true });

const cell = node({ name: 'cell', size: [88, 96] }, [assetItem({ scale: 0.72 })]);
const poolList = listAcross({
  name: 'precious',
  size: [600, 96],
  at: [50, -188],
  row: cell,
  gap: 4,
  centred: true,
});
const records = entry('ui/icon/sys_icon/sys_89', '记录', { name: 'records', at: [-306, -176] });

const endTime = countDown({ style: 'light', fontSize: 22 });
const end = notice([196, 44], { name: 'end', at: [246, -266] }).add(
  sideBySide({ gap: 8 }, [label({ text: '剩余', style: 'light', fontSize: 22 }), endTime]),
);

const displayLayout = node({ name: 'rewards', size: [680, 84] });
displayLayout.with('Layout', { type: GRID, spacingX: 8, spacingY: 4 });
const cardLayout = node({ name: 'cards', at: [0, 7], size: [678, 424] });
cardLayout.with('Layout', { type: GRID, spacingX: 10, spacingY: 12 });

const onDark = '#FFFFFF';
const curCostFree = label({ name: 'free', text: '免费', style: 'number', colour: '#8CFF7A', at: [34, 0] });
const curCostLayout = costs([44, 0], onDark);
const curCostNode = notice([196, 56], { name: 'next', at: [-246, -262] }).add(
  label({ text: '翻牌', style: 'light', fontSize: 22, at: [-58, 0] }),
  curCostLayout,
  curCostFree,
);
const scoreBar = bar('experience', { name: 'score', width: 330, at: [34, -262] });
const dot = redDot({ at: [34, 34] });
const box = touchable({ name: 'box', at: [276, -252] }, chestBox({ text: '', near: 'ahead' }), dot);

const refresh = button('blue', { name: 'refresh', text: '刷新', width: 250, at: [-112, -4] });
refresh.child('Label').set({ at: [-62, 4], size: [96, 44] });
const reFreshFree = label({ name: 'free', text: '免费', style: 'number', colour: '#8CFF7A', at: [56, 4] });
const reFreshLayout = costs([58, 4], buttonTones.blue.label);
refresh.add(reFreshLayout, reFreshFree);
const all = button('yellow', { name: 'all', text: '全部翻开', width: 310, at: [182, -4] });
const allWords = all.child('Label').set({ size: [150, 44] });
const allDrawLayout = costs([84, 4], buttonTones.yellow.label);
all.add(allDrawLayout);
const middle = [0, 4] as const;
const besidePrice = [-56, 4] as const;
const allState = all.with('StateView', states({ of: allWords, at: [middle, besidePrice] }));

const purse = chips();
const root = page(
  {
    title: 7104064,
    help: 3140066,
    purse,
    head: [newest, records, poolList, end],
    scene: scene({ ground: 'ui/bigBG/yx_img_bg4', height: 860 }, [
      image('ui/icon/hero_image/14_1', { anchor: [0.5, 0], at: [0, -14], scale: 0.58 }),
    ]),
    foot: [refresh, all],
  },
  [
    atBottom(
      node({ name: 'board', size: [720, 720] }, [
        notice([696, 100], { name: 'known', at: [0, 280] }).add(displayLayout),
        cardLayout,
        curCostNode,
        scoreBar,
        box,
      ]),
      116,
    ),
  ],
);
root.with('ResourceBarsComp', {
  parentNode: purse,
  compList: [{ proId: ASSET.diamond, isShowAddBtn: true }],
});
const view = root.with('GoddessMainView', {
  newNoticeLb,
  newNoticeLb1,
  poolList,
  scoreBar,
  scoreLb: scoreBar.child('num').get('Label'),
  scoreRed: dot.with('RedNodeComp'),
  displayLayout,
  cardLayout,
  curCostNode: curCostNode.node,
  curCostFree: curCostFree.node,
  curCostLayout,
  reFreshFree: reFreshFree.node,
  reFreshLayout,
  allDrawLayout,
  allState,
  endTime,
});
refresh.set({ clickEvents: [call(view, 'onClickFresh')] });
all.set({ clickEvents: [call(view, 'onClickAllDraw')] });
box.set({ clickEvents: [call(view, 'onClickScoreBox')] });
records.set({ clickEvents: [call(view, 'onClickNotice')] });
export default view;
