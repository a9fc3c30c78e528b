import { ACROSS, AS_NEEDED, COLUMN, GRID, label, plaque, states } from '../../../kit';
import { CARD_SIZE, gaps } from '../../../kit/measures';
import { node } from '../../../prefab';

/* The heroes of one quality in the library. */

const title = label({ style: 'plaque' });
const head = node({ name: 'head', size: [720, 140] }, [plaque(title, { width: 260, at: [0, 6] })]);
const cards = node({ name: 'cards', size: [4 * CARD_SIZE[0] + 3 * gaps.cards, 210] });
const lay = cards.with('Layout', {
  type: GRID,
  startAxis: ACROSS,
  resizeMode: AS_NEEDED,
  spacingX: gaps.cards,
  spacingY: 30,
});
const root = node({ size: [720, 350] }, [head, cards]);
root.with('Layout', { type: COLUMN, resizeMode: AS_NEEDED });
const state = root.with('StateView', states({ of: title, text: ['传说英雄', '精英英雄', '普通英雄'] }));
export default root.with('LibRow', { state, cards: lay });
