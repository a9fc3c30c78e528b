import {
  belowNotch,
  between,
  atBottom,
  button,
  countryBadge,
  countrySift,
  empty,
  image,
  label,
  labelOf,
  list,
  questionButton,
  roundButton,
  screen,
  SCREENS,
  scroller,
  sheet,
  touchable,
} from '../../../kit';
import { call, node } from '../../../prefab';
import { peakPlace, powerLabel } from './pieces';

/* Sets up three teams, one below the other, from the heroes at the lower edge. */

const WIDTH = 700;
const CARD = 166;
const PITCH = 84;
const left = -WIDTH / 2;

const cards = [1, 2, 3].map((team) => {
  const titleBg = image('ui/arenaPeak/img/dfjj_bz_ht1', { name: `team${team}`, size: [WIDTH, CARD] });
  const rankBg = image('ui/arenaPeak/img/dfjj_dw_2', {
    name: 'numberGround',
    at: [left + 44, 52],
    size: [56, 46],
  });
  const rank = image(`ui/common/img3/dfjj_dw_2_num${team}`, {
    name: 'number',
    at: [left + 44, 54],
    scale: 0.9,
  });
  const uiPower = powerLabel({ at: [left + 88, 52] });
  const countryBuff = countryBadge({ name: 'badge', at: [180, 50], scale: 0.52 });
  const btnIcon = image('ui/common/img3/dfjj_btn_1', { name: 'icon', scale: 0.8 });
  const btn = touchable({ name: 'order', at: [300, 50] }, btnIcon);
  const uiPos = Array.from({ length: 8 }, (_, i) =>
    peakPlace({ name: `place${i + 1}`, at: [(i - 3.5) * PITCH, 0] }),
  );
  const herosNode = node({ name: 'places', at: [0, -30], size: [WIDTH - 12, 92] }, uiPos);
  titleBg.add(rankBg, rank, uiPower, countryBuff, btn, herosNode);
  titleBg.with('Button');
  return titleBg.with('arenaPeak/UIArenaPeakEmbattleItem', {
    titleBg,
    rankBg,
    rank,
    btn,
    btnIcon,
    uiPower,
    uiPos,
    countryBuff,
    herosNode: herosNode.node,
  });
});
const teams = scroller({ name: 'teams', size: [WIDTH, 3 * CARD + 16], gap: 8 });
teams.child('view/content').add(...cards);
teams.child('view').with('Widget', { isAlignTop: true, isAlignBottom: true });

const title = label({ text: 7104065, style: 'page', align: 'left', at: [-340, 0] });
const helpTips = questionButton({ name: 'explain' });
const helpNode = node({ name: 'help', at: [312, 0], size: [88, 88] }, [helpTips]);
const top = node({ name: 'title', size: [720, 88] }, [
  title,
  label({ text: '每个队伍需要上阵至少1名英雄', style: 'name', fontSize: 22, at: [40, 0] }),
  helpNode,
]);

const sift = countrySift({ at: [0, -62] });
const heroList = list({
  size: [720, 360],
  grid: true,
  gap: 24,
  edge: 20,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const nothing = empty('没有其他英雄了', { at: [0, -290], hidden: true });
const btn = button('yellow', { name: 'save', text: 2220009, width: 300, at: [186, -4] });
const back = roundButton('back', { name: 'close', at: [-302, -4] });
const bot = node({ name: 'bot', size: [720, 1280] }, [
  sheet({ top: 624 }, [sift, nothing]).add(between(heroList, 114, 0)),
  atBottom(image(`${SCREENS}/menu`, { name: 'foot' }).add(back, btn)),
]);
bot.with('Widget', { isAlignTop: true, isAlignBottom: true, isAlignLeft: true, isAlignRight: true });
const embattleBot = bot.with('EmbattleBot', {
  heroList,
  nothing,
  helpNode,
  countrySift: sift,
  startBtnTxt: labelOf(btn),
});

const main = screen(bot, belowNotch(top), belowNotch(teams, 92)).with('arenaPeak/UIArenaPeakEmbattleMain', {
  btn,
  helpTips,
  uiEmbattles: cards,
  scroll: teams,
  bot: embattleBot,
});
back.set({ clickEvents: [call(main, 'onClickClose')] });
export default main;
