import { COMMON, image, label } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const SIDE = 84;
const GAP = 13;
const PLACES = 6;

/** A button for each slot, and one for all slots at the start or at the end. */
export const placeButtons = (y: number, all: 'first' | 'last') =>
  Array.from({ length: PLACES + 1 }, (_, i) => {
    const place = all === 'first' ? i : i + 1;
    const size = [SIDE, 68] as const;
    const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size, hidden: i > 0 });
    const sign =
      place > 0 && place <= PLACES
        ? image(`ui/icon/hero_stone_kuang/stone_pos_${place}`)
        : label({ text: '全部', style: 'name', fontSize: 24 });
    const at = [(i - PLACES / 2) * (SIDE + GAP), y] as const;
    const face = node({ name: `filter${i}`, at, size }, [image(`${COMMON}/tab`, { size }), chosen, sign]);
    return { btn: face.with('Button', { pressScale: PRESS_SCALE }), chosen };
  });
