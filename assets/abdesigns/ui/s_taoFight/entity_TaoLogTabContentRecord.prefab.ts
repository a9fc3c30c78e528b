import { between, label, list } from '../../../kit';
import { battleRow, tabPage } from './pieces';

/* The battles for crystals, own ones and those against the player. */

const row = battleRow([label({ name: 'lbl_jifen', style: 'sum', fontSize: 25, at: [226, 38] })]);
const rows = list({ size: [628, 820], edge: 10, row });

export default tabPage([between(rows, 0, 0)]).with('TaoLogTabContentRecordEntityView', {
  v_list_list_: rows,
});
