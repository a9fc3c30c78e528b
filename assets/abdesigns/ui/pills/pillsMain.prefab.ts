import { SysDefine } from '../../../../src/base/SysDefine';
import {
  beside,
  bubble,
  button,
  helpButton,
  HERO_SPOT,
  heroScore,
  heroTop,
  image,
  label,
  list,
  lockButton,
  opens,
  page,
  redDot,
  scene,
  SCREENS,
  sheet,
  touchable,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { call, node } from '../../../prefab';
import { glass } from './glass';

/* A hero with three glasses that fill as the hero takes pills. */

const arrow = (to: 'previous' | 'next', x: number) =>
  touchable({ name: to, at: [x, 150] }, image(`${SCREENS}/round_${to}`));
const [left, right] = [arrow('previous', -306), arrow('next', 306)];
const skeletonNode = node({ name: 'hero', at: HERO_SPOT, scale: 1.8 });
const bubbleLb = label({ name: 'words', style: 'light', size: [400, 60] });
const bubbleNode = bubble({ name: 'bubble', at: [0, 326], size: [440, 76], above: true }, [bubbleLb]);
const STAGE = { height: 716 };
const stage = scene(STAGE, [skeletonNode, bubbleNode]);

const top = heroTop({ at: [0, -46] });
const atkSp = image('ui/common/hero/cm_attack_tapy_01', { name: 'attack', at: [-312, -136], size: [56, 56] });
const lockBtnComp = lockButton({ name: 'lock', at: [-312, -224] });
const score = heroScore({ at: [204, -44], width: 176 });

const XS = [-92, 78, 248];
const progs = XS.map((x, kind) => glass({ kind, at: [x - 16, -106] }));
const progLbs = XS.map((x) => label({ style: 'sum', fontSize: 24, at: [x - 16, -238] }));
const addLbs = XS.map((x) =>
  label({ style: 'sum', fontSize: 24, colour: textColours.enough, align: 'right', at: [x - 52, -64] }),
);
const lvTopSp = image('ui/pills/icon/lt_img_01', { name: 'grade', at: [-262, -116], scale: 1.15 });

const pillsList = list({
  name: 'pills',
  size: [604, 148],
  at: [0, -336],
  grid: true,
  gap: 36,
  edge: 16,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});

const raise = button('blue', { name: 'raise', text: '突破', width: 220, size: 'large', at: [-170, -468] });
const [dot1, dot2] = [redDot({ at: [96, 40] }), redDot({ at: [96, 40] })];
raise.add(dot1, dot2);
const eat = button('yellow', { name: 'eat', text: 200110, width: 320, size: 'large', at: [126, -468] });

const help = helpButton(3140015, { at: [-262, -214] });

const root = page({ head: [top, atkSp, lockBtnComp, score], scene: stage, foot: [] }, [
  beside(STAGE, [left, right]),
  sheet({ height: 532 }, [help, lvTopSp, ...progs, ...progLbs, ...addLbs, pillsList, raise, eat]),
]);
root.with('ClickOptComp', {
  optItems: [opens(raise, SysDefine.PillsLvTop, { param: '_genLvTopParam', condition: '_lvTopCondition' })],
});

const view = root.with('PillsMainView', {
  bgSp: stage.child('ground').get('Sprite'),
  heroTopInfo: top,
  lockBtnComp,
  atkSp,
  skeletonNode,
  bubbleNode,
  bubbleLb,
  leftNode: left.node,
  rightNode: right.node,
  heroScore: score,
  lvTopSp,
  btnLvTop: raise.node,
  progs,
  progLbs,
  addLbs,
  pillsList,
  btnPill: eat.node,
  lvTopRed1: dot1.with('RedNodeComp'),
  lvTopRed2: dot2.with('RedNodeComp'),
});
left.set({ clickEvents: [call(view, 'onClickLeft')] });
right.set({ clickEvents: [call(view, 'onClickRight')] });
eat.set({ clickEvents: [call(view, 'onClickPill')] });
export default view;
