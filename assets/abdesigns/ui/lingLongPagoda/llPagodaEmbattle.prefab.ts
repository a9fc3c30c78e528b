import { AS_NEEDED, button, GRID, label, LINE, notice, panel, popup, teamHead } from '../../../kit';
import { node } from '../../../prefab';
import { skipFight } from '../embattle/skipFight';

/* The current team, with buttons to rearrange it and to fight. */

const titleLb = label({ name: 'title', style: 'title' });
const loReward = node({ name: 'rewards', at: [110, 250], size: [0, 100], scale: 0.8 });
loReward.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 12, alignVertical: true });
const countryBuff = teamHead({ name: 'head', at: [-194, 250] });
const loTeam = node({ name: 'places', at: [0, -80], size: [684, 424], scale: 0.88 });
loTeam.with('Layout', { type: GRID, spacingX: 12, spacingY: 12 });
const drag = loTeam.with('TeamDrag');

const skip = skipFight({ at: [-190, -358], size: [200, 72] });
const btnStart = button('yellow', { name: 'start', text: 60014, width: 300, at: [120, -358] });

export default popup(
  panel({ title: titleLb, size: [672, 900] }, [
    notice([620, 216], { at: [0, 246] }),
    countryBuff,
    loReward,
    loTeam,
    skip,
    btnStart,
  ]),
).with('Pagoda/llPagodaEmbattleView', { titleLb, loReward, loTeam, drag, countryBuff, skip, btnStart });
