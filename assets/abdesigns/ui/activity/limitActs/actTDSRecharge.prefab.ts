import {
  AS_NEEDED,
  atTop,
  bar,
  button,
  COMMON,
  image,
  label,
  labelOf,
  LINE,
  redDot,
  SCREENS,
  sheet,
  states,
  touchable,
} from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { node } from '../../../../prefab';
import { actHead, SHEET_TOP } from './actHead';

const { head, ...view } = actHead('recharge_days');

// The buttons of the days, and the box after the last day.

const face = image(`${COMMON}/tab`, { name: 'face', size: [128, 132] });
const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size: [128, 132] });
const icon = image('ui/common/img/chest', { name: 'icon', at: [0, 18], size: [76, 66] }).add(
  image(`${SCREENS}/got`, { name: 'gotSp', at: [30, -18], scale: 0.7 }),
);
const dayLb = label({ name: 'dayLb', style: 'tab', fontSize: 22, at: [0, -42] });
const day = touchable({ name: 'day', size: [128, 132] }, face, chosen, icon, dayLb);
day.with(
  'StateView',
  states(
    { of: chosen, shown: [false, true] },
    { of: dayLb, colour: [textColours.heading, textColours.onTab] },
  ),
);
const dayRewardLayout = node({ name: 'days', anchor: [0, 0.5], at: [-330, 0], size: [0, 140] }, [day]);
dayRewardLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 12 });
const progressLb = label({ name: 'progress', style: 'sum', fontSize: 24, at: [0, -62] });
const dot = redDot({ name: 'redPoint', at: [58, 52] });
dot.with('RedNodeComp');
const finalReward = touchable(
  { name: 'box', at: [256, 0], size: [150, 150] },
  image(`${SCREENS}/prize_light`, { size: [170, 170] }),
  image('ui/icon/sys_icon/recharge_box', { name: 'icon', at: [0, 8], size: [110, 110] }),
  progressLb,
  dot,
);
// The progress from the first day to the third.
const pgBar = bar('experience', { width: 280, size: 'small', at: [-126, -96] });
const pg = pgBar.with('ProgressEx');
const days = atTop(node({ name: 'road', size: [720, 220] }, [dayRewardLayout, finalReward, pgBar]), 20);

// The rewards of the selected day.

const rewardContent = node({ name: 'rewards', size: [0, 116], at: [0, 24] });
rewardContent.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 16 });
const arrow = (name: string, x: number) =>
  image(`${SCREENS}/round_${name}`, { name, at: [x, 24], scale: 0.8 }).with('Button');
const [btnPre, btnNext] = [arrow('previous', -306), arrow('next', 306)];
const things = atTop(
  image(`${COMMON}/row`, { name: 'things', size: [688, 220] }).add(rewardContent, btnPre, btnNext),
  262,
);
const noLb = label({ name: 'no', style: 'caption', at: [0, -72] });
things.add(noLb);

const btnPrice = button('yellow', { name: 'price', text: '免费', width: 300, size: 'large' });
const priceLb = labelOf(btnPrice);
const vipExpSp = image('ui/common/img3/cm_vip_01', { name: 'icon', at: [-22, 0], size: [34, 34] });
const vipExpLb = label({ name: 'num', style: 'sum', fontSize: 24, align: 'left', at: [4, 0] });
const vipExpNode = node({ name: 'points', size: [120, 36] }, [vipExpSp, vipExpLb]);

const root = node({ size: [720, 1280] }, [
  sheet({ top: SHEET_TOP }).add(days, things, atTop(vipExpNode, 500), atTop(btnPrice, 544)),
  head,
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ActTDSRechargeUI', {
  ...view,
  progressLb,
  finalReward: finalReward.node,
  dayRewardLayout,
  rewardContent,
  btnPrice,
  priceLb,
  pgBar: pg,
  btnPre,
  btnNext,
  noLb,
  vipExpNode,
  vipExpSp,
  vipExpLb,
});
