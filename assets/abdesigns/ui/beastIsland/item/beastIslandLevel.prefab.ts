import { image, label, SCREENS, states } from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { textStyles } from '../../../../kit/pieces/text';
import { node } from '../../../../prefab';

/*
 * A floor on its island. The next floor shows its pet in light.
 */

const light = image(`${SCREENS}/pass_light`, { name: 'light', scale: 0.96 });
const beast = image('ui/beastIsland/img/dragon', {
  name: 'beast',
  anchor: [0.5, 0],
  at: [0, -14],
  scale: 0.62,
});
const won = image(`${SCREENS}/pass_won`, { name: 'won' });
const locked = image(`${SCREENS}/pass_locked`, { name: 'locked' });
const lb = label({ name: 'Label', style: 'pill' });
const pill = image(`${SCREENS}/pill`, { name: 'pill', at: [0, -46], size: [76, 30] }).add(lb);

const root = node({ name: 'level', size: [160, 160] }, [light, beast, won, locked, pill]);
const state = root.with(
  'StateView',
  states(
    { of: light, shown: [true, false, false] },
    { of: beast, shown: [true, false, false] },
    { of: won, shown: [false, true, false] },
    { of: locked, shown: [false, false, true] },
    { of: pill, image: [`${SCREENS}/pill_next`, `${SCREENS}/pill`, `${SCREENS}/pill`], scale: [1.2, 1, 1] },
    { of: lb, colour: [textStyles.pillNext.colour, textColours.onDark, textColours.onDark] },
  ),
);
export default root.with('BeastIslandLevel', { lb, state });
