import type { Overflow } from '../../../../src/engine';
import { COMMON, image, label, states } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';

const CLAMP: Overflow.CLAMP = 1;

/** A question of the player. Its states: waiting, answered, answered and rated. */
export function question(name = 'question') {
  const row = image(`${COMMON}/row`, { name, size: [608, 112] });
  const mark = label({ name: 'mark', style: 'caption', align: 'right', at: [284, 22] });
  const words = label({
    name: 'QueLabel',
    style: 'heading',
    fontSize: 25,
    align: 'left',
    at: [-284, -18],
    size: [560, 31],
  });
  // cuts off long questions; a tap shows the whole text
  words.set({ overflow: CLAMP });
  row.add(label({ name: 'TimeLabel', style: 'caption', align: 'left', at: [-284, 22] }), words, mark);
  row.with('Button', { pressScale: PRESS_SCALE });
  row.with(
    'StateView',
    states({
      of: mark,
      text: ['等待回复', '已回复，请评价', '已评价'],
      colour: ['#9A8A76', '#2E8B57', '#9A8A76'],
    }),
  );
  return row;
}
