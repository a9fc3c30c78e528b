import { bar, label, list, panel, popup } from '../../../kit';
import { node } from '../../../prefab';
import { battleRow } from './pieces';

/* The results of five attacks at once, each with the stamina left after it. */

const title = label({ name: 'title', text: '进攻记录', style: 'title' });
const stamina = bar('experience', { name: 'pro_ProgressBar_', at: [-14, -62], width: 300, size: 'small' });
stamina.add(label({ name: 'lbl_num', style: 'bar', fontSize: 22 }));
const row = battleRow(
  [label({ text: '体力', style: 'caption', fontSize: 22, at: [-196, -62] }), stamina],
  168,
);
const rows = list({ size: [628, 902], edge: 10, row });
const content = node({ name: 'content', size: [640, 910] }, [rows]);

export default popup(panel({ title, size: [672, 1060] }, [content.set({ at: [0, -34] })])).with(
  'TaoAttack5RecordEntityView',
  { v_lbl_title_: title, v_node_content_: content, v_list_list_: rows },
);
