import {
  AS_NEEDED,
  button,
  COMMON,
  GRID,
  image,
  label,
  LINE,
  notice,
  panel,
  popup,
  states,
  teamHead,
} from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* The current team, with buttons to rearrange it and to fight. */

const titleLb = label({ name: 'title', style: 'title' });
const loReward = node({ name: 'rewards', at: [110, 250], size: [0, 100], scale: 0.8 });
loReward.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 12, alignVertical: true });
const countryBuff = teamHead({ name: 'head', at: [-194, 250] });
const loTeam = node({ name: 'places', at: [0, -80], size: [684, 424], scale: 0.88 });
loTeam.with('Layout', { type: GRID, spacingX: 12, spacingY: 12 });
const drag = loTeam.with('TeamDrag');

const ticked = image(`${COMMON}/check_on`, { name: 'on' });
const skipNode = node({ name: 'skip', at: [-190, -358], size: [200, 72] }, [
  image(`${COMMON}/check_off`, { name: 'off', at: [-60, 0], scale: 0.9 }).add(ticked),
  label({ name: 'Label', text: '跳过战斗', align: 'left', at: [-30, 0] }),
]);
skipNode.with('Button', { pressScale: PRESS_SCALE });
const skipDuelState = skipNode.with('StateView', states({ of: ticked, shown: [false, true, false] }));
const skip = skipNode.with('SkipEmbattleDuel', { skipDuelState });
const btnStart = button('yellow', { name: 'start', text: 60014, width: 300, at: [120, -358] });

export default popup(
  panel({ title: titleLb, size: [672, 900] }, [
    notice([620, 216], { at: [0, 246] }),
    countryBuff,
    loReward,
    loTeam,
    skipNode,
    btnStart,
  ]),
).with('Pagoda/llPagodaEmbattleView', { titleLb, loReward, loTeam, drag, countryBuff, skip, btnStart });
