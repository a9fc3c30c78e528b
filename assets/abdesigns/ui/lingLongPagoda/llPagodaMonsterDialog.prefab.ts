import { GRID, label, notice, panel, popup, teamHead } from '../../../kit';
import { node } from '../../../prefab';

/* The monsters that guard a floor. */

const titleLb = label({ name: 'title', style: 'title' });
const countryBuff = teamHead({ name: 'head', at: [0, 6] });
const head = notice([620, 216], { at: [0, 196] }).add(countryBuff);
const loTeam = node({ name: 'places', at: [0, -130], size: [684, 424], scale: 0.88 });
loTeam.with('Layout', { type: GRID, spacingX: 12, spacingY: 12 });

export default popup(panel({ title: titleLb, size: [672, 800] }, [head, loTeam])).with(
  'Pagoda/llPagodaMonsterDialogView',
  { titleLb, loTeam, countryBuff },
);
