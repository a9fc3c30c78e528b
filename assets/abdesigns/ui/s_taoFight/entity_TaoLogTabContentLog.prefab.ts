import { between, empty, COMMON, image, label, list } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { color, node } from '../../../prefab';
import { tabPage, WIDTH } from './pieces';

/* The log of the player's crystals. */

const words = node({ name: 'date', anchor: [0, 0.5], at: [-280, -12], size: [560, 60] });
words.with('RichText', { fontSize: 24, maxWidth: 560, lineHeight: 30, color: color(textColours.body) });
const row = image(`${COMMON}/row`, { size: [WIDTH, 112] }).add(
  label({ name: 'time', style: 'caption', fontSize: 22, align: 'left', at: [-280, 36] }),
  words,
);
const rows = list({ size: [628, 820], edge: 10, row });

const nothing = empty('还没有领地日志', { hidden: true });

export default tabPage([between(rows, 0, 0), nothing]).with('TaoLogTabContentLogEntityView', {
  v_list_list_: rows,
  nothing,
});
