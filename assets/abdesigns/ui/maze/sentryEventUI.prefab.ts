import {
  AS_NEEDED,
  assetItem,
  button,
  image,
  label,
  LINE,
  notice,
  panel,
  popup,
  SCREENS,
} from '../../../kit';
import { call, node } from '../../../prefab';
import { skipFight } from '../embattle/skipFight';

/* A guard who blocks the way: the rewards for a victory, and whether to watch the fight. */

const titleLb = label({ name: 'title', style: 'title' });
const enemyCard = assetItem({ name: 'enemy', at: [-216, 6] });
const powerLb = label({ name: 'num', style: 'power', at: [16, 0] });
const power = image(`${SCREENS}/power`, { name: 'power', at: [-20, 6], size: [176, 46] }).add(
  image(`${SCREENS}/swords`, { at: [-56, 0], size: [32, 32] }),
  powerLb,
);
const lineup = button('blue', { name: 'team', text: '布阵', width: 170, at: [192, 6] });
const guard = notice([592, 150], { at: [0, 124] }).add(enemyCard, power, lineup);

const rewardContent = node({ name: 'rewards', at: [0, -36], size: [0, 116], scale: 0.9 });
rewardContent.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 14, alignVertical: true });

const rule = label({ style: 'caption', text: '每场战斗前英雄都会恢复，战败可以再战', at: [0, -122] });

const skip = skipFight({ at: [-190, -208], size: [200, 72] });
const btnGo = button('yellow', { name: 'go', text: '挑战', width: 300, at: [120, -208] });

const view = popup(
  panel({ title: titleLb, size: [672, 610] }, [guard, rewardContent, rule, skip, btnGo]),
).with('SentryEventUI', { rewardContent, enemyCard, titleLb, powerLb, btnGo, skip });
lineup.set({ clickEvents: [call(view, 'clickEmbattle')] });
export default view;
