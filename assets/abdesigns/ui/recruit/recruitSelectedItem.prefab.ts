import { assetItem, COMMON, image, label, LINE, SCREENS, states } from '../../../kit';
import { touchable } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const TALL = 370;

/** Placed from the upper edge. */
const [hero1, hero2] = [
  assetItem({ name: 'hero1', at: [-232, -98], scale: 0.9 }),
  assetItem({ name: 'hero2', at: [-118, -98], scale: 0.9 }),
];
const titleLb = label({ name: 'title', style: 'heading', align: 'left', at: [-46, -50] });
const teamDesLb = label({ name: 'bonus', style: 'caption', align: 'left', at: [-46, -88] });
const likeIconSp = image('ui/recruit/img/like', { name: 'icon', size: [44, 44] });
const likeIcon = likeIconSp.with('GreyComponent', { _enableGrey: true });
const likeLb = label({ name: 'likes', style: 'sum', fontSize: 23, align: 'left', at: [30, 0] });
const btnLike = touchable({ name: 'like', at: [-20, -136], size: [88, 60] }, likeIconSp, likeLb);
const tick = image(`${COMMON}/check_on`, { name: 'tick' });
const btnCheck = touchable({ name: 'check', at: [254, -70] }, image(`${COMMON}/check_off`), tick);
const checkBox = btnCheck.with('StateView', states({ of: tick, shown: [true, false] }));
const arrow = image(`${SCREENS}/round_next`, { scale: 0.46 });
const btnFold = touchable({ name: 'fold', at: [254, -144] }, arrow);

const caption = label({ name: 'caption', text: '推荐阵容', style: 'body', align: 'left', at: [-282, -206] });
const desLb = label({ name: 'des', style: 'caption', align: 'left', at: [-160, -206] });
const teamNode = node({ name: 'heroes', at: [0, -288], size: [560, 116], scale: 0.84 });
teamNode.with('Layout', { type: LINE, spacingX: 14 });
const team = node({ name: 'team' }, [caption, desLb, teamNode]);

const ground = image(`${COMMON}/row`, { name: 'ground', size: [608, TALL] });
const content = node({ name: 'content' }, [
  hero1,
  hero2,
  titleLb,
  teamDesLb,
  btnLike,
  btnCheck,
  btnFold,
  team,
]);
ground.with('Widget', { isAlignTop: true, isAlignBottom: true });
content.with('Widget', { isAlignTop: true });
const root = node({ size: [608, TALL] }, [ground, content]);
const state = root.with(
  'StateView',
  states({ of: team, shown: [false, true] }, { of: arrow, angle: [-90, 90] }),
);

export default root.with('RecruitSelectedItem', {
  titleLb,
  desLb,
  checkBox,
  btnCheck,
  hero1,
  hero2,
  btnLike,
  likeIcon,
  likeLb,
  teamDesLb,
  btnFold,
  state,
  captions: [caption.node],
  teamNode,
});
