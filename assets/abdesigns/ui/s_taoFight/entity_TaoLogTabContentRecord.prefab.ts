import { between, empty, label, list } from '../../../kit';
import { battleRow, tabPage } from './pieces';

/* The fights for crystals that the player started, and those against the player. */

const row = battleRow([
  label({ text: '士气优势', style: 'caption', fontSize: 22, align: 'right', at: [226, 38] }),
  label({ name: 'lbl_jifen', style: 'number', fontSize: 25, align: 'left', at: [232, 38] }),
]);
const rows = list({ size: [628, 820], edge: 10, row });

const nothing = empty('还没有战斗记录', { hidden: true });

export default tabPage([between(rows, 0, 0), nothing]).with('TaoLogTabContentRecordEntityView', {
  v_list_list_: rows,
  nothing,
});
