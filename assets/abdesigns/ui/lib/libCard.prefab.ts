import { AS_NEEDED, image, label, LINE, redDot, slot, states } from '../../../kit';
import { CARD_SIZE } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* The card of a hero in the library. */

const ground = image('ui/icon/quality/cm_yxpzdi_3', { name: 'ground', size: CARD_SIZE });
const veil = image('ui/icon/quality/card_veil_5', { name: 'veil', at: [0, -65] });
const picture = slot({ name: 'picture', size: CARD_SIZE });
const country = image('ui/icon/hero_country/icon_zhenying_1', { at: [-59, 81], size: [46, 46] });
const tag = image('ui/icon/hero_quality/yx_1', { name: 'tag', at: [14, 90] });
const nameLb = label({ style: 'level', fontSize: 26, at: [0, -56] });
const row = node({ name: 'stars', at: [0, -84], size: [0, 24] }, [slot({ name: 'star', size: [24, 24] })]);
const stars = row.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: -3 });
const dot = redDot({ at: [70, 92] });

const root = node({ size: [CARD_SIZE[0], 210] }, [ground, picture, veil, country, tag, nameLb, row, dot]);
root.with('Button', { pressScale: PRESS_SCALE });
const grounds = [3, 2, 1];
const state = root.with(
  'StateView',
  states(
    { of: ground, image: grounds.map((grade) => `ui/icon/quality/cm_yxpzdi_${grade}`) },
    { of: veil, image: grounds.map((grade) => `ui/icon/quality/card_veil_${grade + 2}`) },
  ),
);
export default root.with('LibCard', {
  state,
  picture,
  country,
  tag,
  nameLb,
  stars,
  red: dot.with('RedNodeComp'),
});
