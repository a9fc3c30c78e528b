import { COMMON, image, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { material, node } from '../../../prefab';

/*
 * The button of one country in a row of countries.
 */

const SIDE = 88;
const filling = { isAlignTop: true, isAlignBottom: true, isAlignLeft: true, isAlignRight: true };
const inside = { ...filling, top: 14, bottom: 14, left: 14, right: 14 };

const size = [SIDE, SIDE] as const;
const rest = image(`${COMMON}/tab`, { name: 'rest', size });
const chosen = image(`${COMMON}/tab_on`, { name: 'selected', size });
rest.with('Widget', filling);
chosen.with('Widget', filling);

const badge = node({ name: 'bg', size: [60, 60] });
badge.with('Sprite', { material: material('resources/shader/colour') });
badge.with('HSVComp');
badge.with('Widget', inside);

const button = node({ size }, [rest, chosen, badge]);
button.with('Button', { pressScale: PRESS_SCALE });
button.with('StateView', states({ of: chosen, shown: [false, true] }));
export default button;
