import { button, entry, image, label, notice, plaque, sideBySide } from '../../../kit';
import { node } from '../../../prefab';
import { BRACKET, calls, COURT, opensShop, shopEntry, stage } from './pieces';

/* The time before a tournament: tells which places in the arena qualify, and the player's own place. */

const countDownLb = label({ name: 'time', style: 'number', fontSize: 40, at: [0, 330] });
const rankLimitLb = label({ name: 'seats', style: 'number', fontSize: 34 });
const selfRankLb = label({ name: 'rank', style: 'number', fontSize: 34 });
const stateLb = label({ name: 'state', style: 'light', fontSize: 28 });
const words = (text: string) => label({ text, style: 'name', fontSize: 28 });

const reward = entry('ui/icon/sys_icon/sys_45', '奖励', { name: 'reward', at: [-308, 300] });
const shop = shopEntry([308, 300]);
const arena = button('yellow', { name: 'arena', text: '前往竞技场', width: 380, at: [40, -4] });
const [root, back] = stage({ ground: `${COURT}/night_court`, foot: [arena] }, [
  node({ name: 'court', size: [720, 1000] }, [
    image('ui/common/winners/light', { anchor: [0.5, 0], at: [0, -170] }),
    plaque(2420034, { at: [0, 396] }),
    countDownLb,
    image(`${BRACKET}/cup`, { at: [0, 60], scale: 1.3 }),
    sideBySide({ at: [0, -226], gap: 10 }, [words('竞技场前'), rankLimitLb, words('名进入神战')]),
    notice([400, 64], { at: [0, -300] }).add(
      sideBySide({ at: [0, 0], gap: 14 }, [words('我的排名'), selfRankLb, stateLb]),
    ),
    reward,
    shop,
  ]),
]);
root.with('ClickOptComp', { optItems: [opensShop(shop)] });
const view = root.with('GodWarReadyView', { countDownLb, rankLimitLb, stateLb, selfRankLb });
calls(back, view, 'onClickClose');
calls(reward, view, 'onClickReward');
calls(arena, view, 'onClickArena');
export default view;
