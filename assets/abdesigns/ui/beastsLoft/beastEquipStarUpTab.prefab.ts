import type { SpriteType } from '../../../../src/engine';
import { AS_NEEDED, button, COMMON, image, label, LINE, notice, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { clip, frame, node } from '../../../prefab';
import { costPiece } from './costPiece';

const PART: SpriteType.FILLED = 3;

const star = node({ name: 'star', size: [52, 52] }).with('Sprite', {
  frame: frame('ui/common/img3/cm_icon_star0'),
});
const starLy = node({ name: 'stars', at: [0, -34], size: [0, 52] }, [star]);
starLy.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 6 });
const track = image(`${COMMON}/bar_large`, { name: 'track', at: [0, -88], size: [560, 32] });
const lightSp = node({ name: 'light', size: [552, 24] }).with('Sprite', {
  frame: frame(`${COMMON}/bar_large_experience`),
  type: PART,
});
track.add(lightSp);
const attrLb = label({ name: 'attrLb', style: 'body', align: 'left', at: [-280, -136] });
const attrValLb = label({
  name: 'attrValLb',
  style: 'sum',
  colour: textColours.enough,
  align: 'left',
  at: [-160, -136],
});
const rateLb = label({ name: 'rate', style: 'caption', align: 'right', at: [284, -136] });
const [costItem1, costItem2] = [costPiece('cost1', [-176, -234]), costPiece('cost2', [146, -234])];
const btnOne = button('blue', { name: 'one', text: '升星1次', width: 258, size: 'large', at: [-176, -358] });
const btnTen = button('yellow', {
  name: 'ten',
  text: '升星10次',
  width: 328,
  size: 'large',
  at: [146, -358],
});
const full = label({ name: 'full', text: '已达最高星级', style: 'heading', at: [0, -300] });

const upLb = label({ name: 'stage', style: 'name', at: [0, 24] });
const upLeftLb = label({ name: 'left', style: 'light', fontSize: 22, align: 'right', at: [-18, -20] });
const upRightLb = label({
  name: 'right',
  style: 'light',
  fontSize: 22,
  colour: textColours.enoughOnDark,
  align: 'left',
  at: [18, -20],
});
const board = notice([460, 108], { name: 'board' }).add(
  upLb,
  upLeftLb,
  label({ text: '→', style: 'light', at: [0, -20] }),
  upRightLb,
);
board.node.set({ opacity: 0 });
const tip = node({ name: 'tip', at: [0, 60] }, [board]);
const proUpTipParent = tip.with('ClipPlayer', { clips: [clip('ui/beastsLoft/upStar')] });

const root = node({ size: [720, 480] }, [
  starLy,
  track,
  attrLb,
  attrValLb,
  rateLb,
  costItem1,
  costItem2,
  btnOne,
  btnTen,
  full,
  tip,
]);
const rootState = root.with(
  'StateView',
  states(...[costItem1, costItem2, btnOne, btnTen].map((of) => ({ of, shown: [true, false] })), {
    of: full,
    shown: [false, true],
  }),
);
export default root.with('BeastEquipStarUpTabUI', {
  rootState,
  rateLb,
  starLy,
  lightSp,
  attrLb,
  attrValLb,
  costItem1,
  costItem2,
  btnOne,
  btnTen,
  proUpTipParent,
  upLb,
  upLeftLb,
  upRightLb,
});
