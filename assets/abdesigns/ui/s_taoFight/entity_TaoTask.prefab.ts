import { assetItem, button, label, list, panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';
import { ground, rewardLine, tick } from '../task/taskRow';

/*
 * The guild members' daily tasks for the territory war.
 */

const get = button('yellow', { name: 'btnYellow', text: 3080024, width: 140, size: 'small', at: [218, -16] });
const taken = tick({ at: [218, -16] });
const waits = label({ name: 'waits', text: '进行中', style: 'caption', at: [218, -16] });
const state = node({ name: 'state_' }).with(
  'StateView',
  states(
    { of: get, shown: [true, false, false] },
    { of: taken, shown: [false, true, false] },
    { of: waits, shown: [false, false, true] },
  ),
);
const row = ground().add(
  label({ name: 'lbl_name', style: 'heading', align: 'left', at: [-284, 42], size: [400, 40] }),
  label({ name: 'lbl_num', style: 'sum', fontSize: 24, at: [218, 44], size: [150, 32] }),
  rewardLine({ name: 'layout', at: [-284, -24] }, 0.74).add(assetItem()),
  state,
  get,
  taken,
  waits,
);
const rows = list({ at: [0, -26], size: [628, 500], edge: 10, row });

export default popup(panel({ title: '每日任务', size: [672, 660] }, [rows])).with('TaoTaskEntityView', {
  v_list_list_: rows,
});
