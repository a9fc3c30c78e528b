import { COMMON, image, redDot, states } from '../../../../kit';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { material, node } from '../../../../prefab';

/* The tab of one of the three pages of a hero's road. */

const size = [200, 72] as const;
const rest = image(`${COMMON}/tab`, { name: 'rest', size });
const chosen = image(`${COMMON}/tab_on`, { name: 'selected', size });
const badge = node({ name: 'bg', size: [56, 56] });
badge.with('Sprite', { material: material('resources/shader/colour') });
badge.with('HSVComp');
const dot = redDot({ at: [88, 26] });
dot.with('RedNodeComp');

const button = node({ size }, [rest, chosen, badge, dot]);
button.with('Button', { pressScale: PRESS_SCALE });
button.with('StateView', states({ of: chosen, shown: [false, true] }));
export default button;
