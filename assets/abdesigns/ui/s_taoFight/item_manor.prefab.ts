import { bar, image, label, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { guildLine, holdingSigns, IMG } from './pieces';

/*
 * A crystal of a territory seen from near, with its level, its holder and the holder's morale. Its foot is 80 above
 * its middle.
 */

const FOOT = 80;

const thing = image(`${IMG}/crystal_1`, { name: 'spr_', at: [0, FOOT + 67], scale: 0.94 });
const level = node({ name: 'node_level_', at: [0, 46] }, [
  image('resources/common/img/sign', { name: 'bg1', size: [76, 38] }).add(
    label({ name: 'lbl_level', style: 'sign' }),
  ),
]);
const morale = bar('health', { name: 'ProgressBar', at: [0, -28], width: 132, size: 'small' });
const who = node({ name: 'item2', at: [0, 14] }, [
  label({ name: 'name', style: 'entry', fontSize: 22 }),
  morale,
  label({ name: 'num', style: 'bar', fontSize: 20, at: [0, -28] }),
]);
const guild = guildLine({ name: 'item1', at: [0, -40], text: 'name', flag: 'icon', fontSize: 20 });
const held = node({ name: 'node1' }, [who, guild]);
const state = node({ name: 'state_' }).with('StateView', states({ of: held, shown: [false, true] }));

const { ring, flag, side } = holdingSigns([0, FOOT]);

/** The touch zone, from the holder's name to the tip of the crystal. */
const TOUCH = { size: [190, 270], anchor: [0.5, 50 / 270] } as const;
const root = node(TOUCH, [state, side, ring, thing, flag, held, level]);
export default root.with('Button', { pressScale: PRESS_SCALE });
