import { assetItem, between, button, label, list, panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';
import { ground, rewardLine, tick } from '../task/taskRow';

/* Tasks that help the player to get a title. */

const go = button('blue', { name: 'go', text: 2200030, width: 140, size: 'small' });
const get = button('green', { name: 'get', text: 3080024, width: 140, size: 'small' });
const taken = tick({ at: [0, 0] });
const buttons = node({ name: 'buttons', at: [218, -16] }, [go, get, taken]);
buttons.with(
  'StateView',
  states(
    { of: go, shown: [true, false, false] },
    { of: get, shown: [false, true, false] },
    { of: taken, shown: [false, false, true] },
  ),
);
const row = ground().add(
  label({ name: 'lbl_name', style: 'heading', align: 'left', at: [-284, 42], size: [400, 40] }),
  label({ name: 'lbl_progress', style: 'sum', fontSize: 24, at: [218, 44], size: [150, 32] }),
  rewardLine({ name: 'layout', at: [-284, -24] }, 0.74).add(assetItem()),
  buttons,
);
const rows = list({ size: [628, 660], edge: 10, row });

export default popup(panel({ title: '名人任务', size: [672, 840] }, [between(rows, 100, 34)])).with(
  'CelebrityTaskEntityView',
  { v_list_list_: rows },
);
