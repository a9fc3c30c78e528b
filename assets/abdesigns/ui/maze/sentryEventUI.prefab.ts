import {
  AS_NEEDED,
  assetItem,
  button,
  COMMON,
  image,
  label,
  LINE,
  notice,
  panel,
  popup,
  SCREENS,
  states,
} from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { call, node } from '../../../prefab';

/* A guard who blocks the way: the rewards for a victory, and whether to watch the fight. */

const titleLb = label({ name: 'title', style: 'title' });
const enemyCard = assetItem({ name: 'enemy', at: [-216, 6] });
const powerLb = label({ name: 'num', style: 'power', at: [16, 0] });
const power = image(`${SCREENS}/power`, { name: 'power', at: [-20, 6], size: [176, 46] }).add(
  image(`${SCREENS}/swords`, { at: [-56, 0], size: [32, 32] }),
  powerLb,
);
const lineup = button('blue', { name: 'team', text: '布阵', width: 170, at: [192, 6] });
const guard = notice([592, 150], { at: [0, 104] }).add(enemyCard, power, lineup);

const rewardContent = node({ name: 'rewards', at: [0, -58], size: [0, 116], scale: 0.9 });
rewardContent.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 14, alignVertical: true });

const ticked = image(`${COMMON}/check_on`, { name: 'on' });
const skipNode = node({ name: 'skip', at: [-190, -190], size: [200, 72] }, [
  image(`${COMMON}/check_off`, { name: 'off', at: [-60, 0], scale: 0.9 }).add(ticked),
  label({ name: 'Label', text: '跳过战斗', align: 'left', at: [-30, 0] }),
]);
skipNode.with('Button', { pressScale: PRESS_SCALE });
const skipDuelState = skipNode.with('StateView', states({ of: ticked, shown: [false, true, false] }));
const skip = skipNode.with('SkipEmbattleDuel', { skipDuelState });
const btnGo = button('yellow', { name: 'go', text: '挑战', width: 300, at: [120, -190] });

const view = popup(panel({ title: titleLb, size: [672, 570] }, [guard, rewardContent, skipNode, btnGo])).with(
  'SentryEventUI',
  { rewardContent, enemyCard, titleLb, powerLb, btnGo, skip },
);
lineup.set({ clickEvents: [call(view, 'clickEmbattle')] });
export default view;
