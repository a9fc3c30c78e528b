import {
  atTop,
  between,
  button,
  COMMON,
  image,
  label,
  labelOf,
  list,
  panel,
  popup,
  SCREENS,
  states,
} from '../../../kit';
import { diffBadge, rewards } from './pieces';

/* The rewards for each step of the difficulty, which players get once. */

const titleLb = label({ name: 'title', style: 'heading', align: 'left', at: [-280, 44] });
const items = rewards({ width: 340, scale: 0.7, at: [-108, -22] });
const claimBtn = button('green', { name: 'claim', width: 150, size: 'small', at: [208, 0] });
const taken = image(`${SCREENS}/got`, { name: 'taken', at: [208, 0] });
const row = image(`${COMMON}/row`, { name: 'row', size: [608, 150] }).add(titleLb, items, claimBtn, taken);
const state = row.with(
  'StateView',
  states(
    { of: row, image: [`${COMMON}/row_on`, `${COMMON}/row`, `${COMMON}/row`] },
    { of: claimBtn, shown: [true, false, true], usable: [true, false, false] },
    { of: taken, shown: [false, true, false] },
  ),
);
row.with('BeastIslandDiffRewardItem', { state, titleLb, list: items, claimBtn, claimLb: labelOf(claimBtn) });

const diff = diffBadge({ at: [0, 0], scale: 0.9 });
const rows = list({ size: [616, 484], edge: 4, row });
export default popup(
  panel({ title: '难度成就', size: [672, 700] }, [atTop(diff, 96), between(rows, 176, 40)]),
).with('BeastIslandDiffRewardView', { diff, list: rows });
