import { image, label, selection } from '../../../kit';
import { ink } from '../../../kit/colours';
import { PIECE_SIZE } from '../../../kit/measures';
import { color, node } from '../../../prefab';

const IMG = 'ui/sanxiao/img3';
const size = [PIECE_SIZE, PIECE_SIZE] as const;

const qualitySprite = image(`${IMG}/zhandou_type1_01`, { name: 'quality' });
const heroBgNode = node({ name: 'heroBgNode' });
const heroNode = node({ name: 'heroNode', size }, [node({ name: 'hero', size })]);
const heroFrontNode = node({ name: 'heroFrontNode' });
const small = { size: 21, colour: '#FFFFFF', font: 'number', outline: [ink, 6] } as const;
const lvLabel = label({ name: 'lv', style: small, align: 'right', at: [41, -24] });
const comboLabel = label({ name: 'combo', style: { ...small, colour: '#FFE27A' }, at: [0, 33] });
const sxkill = node({ name: 'sxkill', size: [40, 40], at: [-26, 27] }).with('Sprite');
const braveStep = label({ name: 'step', style: small, at: [14, -12] });
const braveTag = node({ name: 'braveTag', size: [44, 44], at: [22, 24], hidden: true }, [braveStep]).with(
  'Sprite',
);
const greySp = image(`${IMG}/grey`, { name: 'grey', hidden: true });
const alphaNode = node({ name: 'dim', hidden: true }).with('Graphics', {
  fillColor: color('#150B24A8'),
});
const weaponSelect = node({ name: 'weaponSelect', size, hidden: true }, [
  image('ui/tysys/animSelect/ring', { tint: '#A8F27A', scale: PIECE_SIZE / 100 }),
]);
const finger = image('ui/sanxiao/img/finger', { name: 'finger', at: [30, -34], scale: 0.8, hidden: true });
const select = selection().set({});

export default node({ size }, [
  heroBgNode,
  qualitySprite,
  heroNode,
  heroFrontNode,
  sxkill,
  lvLabel,
  comboLabel,
  braveTag,
  greySp,
  alphaNode,
  weaponSelect,
  select,
  finger,
]).with('UIXiaoHero', {
  qualitySprite,
  heroBgNode,
  heroNode,
  lvLabel,
  heroFrontNode,
  greySp,
  comboLabel,
  alphaNode,
  weaponSelect,
  sxkill,
  braveTag,
  braveStep,
  finger: finger.node,
  selectAnim: select,
});
