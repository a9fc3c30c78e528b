import {
  atBottom,
  between,
  button,
  COMMON,
  countDown,
  entry,
  image,
  label,
  LINE,
  list,
  page,
  redDot,
  sheet,
  sideBySide,
  tabs,
  tabsOf,
} from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';

/* The rewards by place, the player's own place, and the button to the boss. */

const WIDTH = 656;

const tier = () => {
  const rank = label({ name: 'rank', style: 'heading', at: [-236, 0], size: [150, 40] });
  const layout = node({ name: 'rewards', anchor: [0, 0.5], at: [-140, 0], size: [450, 85] });
  layout.with('Layout', { type: LINE, spacingX: 16 });
  return image(`${COMMON}/row`, { name: 'tier', size: [WIDTH, ROW_HEIGHT] })
    .add(rank, layout)
    .with('WitBattle/UIWitBattleRewardItem', { rank, layout });
};

const time = countDown({ name: 'time', style: 'amount', fontSize: 28 });
const left = sideBySide({ name: 'left', at: [40, -42], gap: 12 }, [
  label({ text: '距离结束', style: 'name' }),
  time,
]);
const btnShop = entry('ui/icon/sys_icon/sys_13', '斗智商店', { name: 'shop', at: [306, -144] });

const kinds = tabs(['个人', '公会'], { at: [0, -58], width: 620 });
const actionTitle = label({ name: 'title', style: 'body', at: [0, -122] });
const tiers = list({ size: [WIDTH + 24, 620], edge: 12, row: tier() });

const amount = (name: string, text: string, x: number) => {
  const value = label({ name, text: '0', style: 'sum', align: 'left' });
  return { value, part: sideBySide({ at: [x, 0], gap: 12 }, [label({ text, style: 'heading' }), value]) };
};
const [rank, harm] = [amount('rank', '我的排名', -160), amount('harm', '造成伤害', 150)] as const;
const own = image(`${COMMON}/row_on`, { name: 'own', size: [WIDTH, 88] }).add(rank.part, harm.part);

const btnRank = button('blue', { name: 'ranking', text: '排行榜', width: 210, at: [-60, -4] });
const btnBattle = button('yellow', { name: 'toBoss', text: '前往挑战', width: 250, at: [196, -4] });
const redNode = redDot({ at: [116, 32] });
btnBattle.add(redNode);

export default page(
  {
    title: 7104060,
    help: 3140047,
    head: [left, btnShop],
    ground: 'ui/witBattle/img/lair',
    foot: [btnRank, btnBattle],
  },
  [sheet({ top: 208 }, [kinds, actionTitle]).add(between(tiers, 150, 124), atBottom(own, 20))],
).with('WitBattle/UIWitBattleReward', {
  list: tiers,
  actionTitle,
  time,
  rank: rank.value,
  harm: harm.value,
  btnRank,
  btnBattle,
  tabBtn: kinds.get('Button/UIBtnTab'),
  tabBtns: tabsOf(kinds),
  redNode: redNode.node,
  btnShop,
});
