import { COMMON, image, label, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const SIZE = [160, 72] as const;

const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size: SIZE });
const nameLb = label({ name: 'Label', style: 'tab', size: [136, 40] });
const face = node({ size: SIZE }, [image(`${COMMON}/tab`, { size: SIZE }), chosen, nameLb]);
face.with('Button', { pressScale: PRESS_SCALE });
face.with(
  'StateView',
  states(
    { of: chosen, shown: [false, true] },
    { of: nameLb, colour: [textColours.heading, textColours.onTab] },
  ),
);

/** The button of a shop, on a page with several shops. */
export default face.with('ShopDetailBtn', { nameLb });
