import { AS_NEEDED, label, LINE, notice, slot } from '../../../kit';
import { node } from '../../../prefab';

/** The player's tickets for the abyss, and the time until the next one. */
export function tickets(at: readonly [x: number, y: number]) {
  const itemIcon = slot({ name: 'icon', size: [44, 44] });
  const itemNum = label({ name: 'count', style: 'amount' });
  const countdown = label({ name: 'countdown', style: 'light', fontSize: 22 });
  const line = node({ name: 'line', size: [0, 44] }, [itemIcon, itemNum, countdown]);
  line.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 12, alignVertical: true });
  const plate = notice([250, 44], { name: 'tickets', at }).add(line);
  return { plate, itemIcon, itemNum, countdown };
}
