import { button, COMMON, image, label, list, panel, popup } from '../../../kit';
import { call } from '../../../prefab';
import { matchSide } from './matchSide';

/* The fights of a match. The winner of each fight stands on the left. */

const numLb = label({ name: 'number', style: 'heading', at: [202, 40] });
const leftPit = matchSide('left', [-212, 0]);
const rightPit = matchSide('right', [-8, 0]);
const replay = button('blue', { name: 'replay', text: '回放', width: 150, size: 'small', at: [202, -28] });
const ground = image(`${COMMON}/row`, { size: [608, 188] });
ground.add(
  image(`${COMMON}/row_on`, { at: [-212, 0], size: [184, 188] }),
  image('ui/duel/img/versus', { at: [-110, 20], scale: 0.46 }),
  numLb,
  leftPit,
  rightPit,
  replay,
);
const row = ground.with('GodWarRecordItem', { numLb, leftPit, rightPit });
replay.set({ clickEvents: [call(row, 'onClickRecord')] });

const rows = list({ size: [608, 590], at: [0, -34], row });
export default popup(panel({ title: '战报', size: [672, 730] }, [rows])).with('GodWarRecordView', {
  list: rows,
});
