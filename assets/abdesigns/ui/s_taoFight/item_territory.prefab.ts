import { countDown, image, label, notice, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { guildLine, holdingSigns, IMG } from './pieces';

/* A territory on the map of the war: its island, how much of it is taken, and the guild that holds it. */

const sign = image('resources/common/img/sign', { name: 'sign', at: [0, -29], size: [214, 38] });
const island = image(`${IMG}/territory_1`, { name: 'bg1', at: [0, -5] }).add(
  sign,
  label({ name: 'lbl_name', style: 'round', align: 'left', at: [-94, -29] }),
  label({ name: 'lbl_num', style: 'round', align: 'right', at: [96, -29] }),
);
const holder = node({ name: 'bg2', at: [0, -68] }, [
  guildLine({ name: 'c_view_res_vaule', at: [0, -2], text: 'lbl', flag: 'sprite', fontSize: 20 }),
]);
const clock = notice([200, 64], { name: 'bg3', at: [0, 122] }).add(
  label({ name: 'lbl_title', style: 'light', fontSize: 22, at: [0, 14] }),
  countDown({ name: 'cdc', style: 'amount', fontSize: 22, at: [0, -14] }),
);
const button = node({ name: 'btn_click', size: [210, 180] }, [island, holder, clock]);
button.with('Button', { pressScale: PRESS_SCALE });
const state = node({ name: 'state_' }).with('StateView', states({ of: holder, shown: [false, true] }));

const { ring, flag, side } = holdingSigns([0, 0]);

export default node({ size: [210, 180] }, [state, side, ring, button, flag]);
