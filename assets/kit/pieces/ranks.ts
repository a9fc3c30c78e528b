import type { SceneNode } from '../../../src/engine';
import type { RankNumComp } from '../../../src/ui/composite/RankNumComp';
import { type Handle, node } from '../../prefab';
import { ROW_HEIGHT } from '../measures';
import { image, type ImageOptions, slot } from './image';
import { states } from './states';
import { label } from './text';

const PICTURES = 'ui/common/img3';
const MEDAL = [60, 64] as const;

type Place = Pick<ImageOptions, 'at' | 'name'>;

/** A place in a ranking, or a range of places: a medal or a number, such as "4-10". */
export function rankNum(place: Place = {}): Handle<RankNumComp> {
  const sp = slot({ name: 'medal', size: MEDAL });
  const lb = label({ name: 'lb', style: 'sum' });
  return node({ ...place, size: MEDAL }, [sp, lb]).with('RankNumComp', { sp, lb });
}

/**
 * The place of a row in a ranking together with the row's ground, for `CompLoader.setRank`. Add it to the row
 * first.
 */
export function rankRow({ width = 608, ...place }: Place & { width?: number } = {}): Handle<SceneNode> {
  const ground = { size: [width, ROW_HEIGHT] } as const;
  const at = [50 - width / 2, 0] as const;
  const di = image(`${PICTURES}/cm_di_ph2`, { name: 'di', ...ground });
  const my = image(`${PICTURES}/cm_di_ph1`, { name: 'my', hidden: true, ...ground });
  const medal = image(`${PICTURES}/cm_icon_ph1`, { at });
  const lb = label({ name: 'lb', style: 'sum', at });
  const none = label({ text: 3020014, style: 'caption', at });
  const row = node({ ...place, ...ground }, [di, my, medal, lb, none]);
  row.with(
    'StateView',
    states(
      {
        of: medal,
        shown: [true, true, true, false, false],
        image: [1, 2, 3].map((n) => `${PICTURES}/cm_icon_ph${n}`),
      },
      { of: lb, shown: [false, false, false, true, false] },
      { of: none, shown: [false, false, false, false, true] },
    ),
  );
  return row;
}
