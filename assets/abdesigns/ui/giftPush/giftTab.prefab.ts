import { COMMON, image, label, redDot, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const SIZE = [100, 64] as const;

const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size: SIZE });
const nameLb = label({ name: 'name', style: 'tab', fontSize: 20, size: [92, 40] });
const red = redDot({ at: [40, 24] });
const tab = node({ size: SIZE }, [image(`${COMMON}/tab`, { size: SIZE }), chosen, nameLb, red]);
tab.with('Button', { pressScale: PRESS_SCALE });
tab.with('ListItem');
tab.with(
  'StateView',
  states(
    { of: chosen, shown: [false, true] },
    { of: nameLb, colour: [textColours.heading, textColours.onTab] },
  ),
);
export default tab.with('UITuiSongTabBtn', { nameLb, red: red.node });
