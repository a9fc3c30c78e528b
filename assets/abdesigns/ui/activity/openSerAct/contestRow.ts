import type { Sprite } from '../../../../../src/engine';
import { avatar, image, label, states } from '../../../../kit';
import type { ImageOptions } from '../../../../kit/pieces/image';
import type { Handle } from '../../../../prefab';

const PICTURES = 'ui/common/img3';

interface RowOptions extends Pick<ImageOptions, 'at' | 'name'> {
  width?: number;
  height?: number;
}

/** A row of a contest's ranking, for its lists and for the player's own place. */
export function contestRow({ width = 688, height = 104, ...place }: RowOptions = {}): Handle<Sprite> {
  const [left, right] = [-width / 2, width / 2];
  const ground = image(`${PICTURES}/cm_di_ph2`, { ...place, size: [width, height] });
  const rank = label({ name: 'mcLabel', style: 'sum', at: [left + 48, 0], size: [80, 40] });
  const medal = image(`${PICTURES}/cm_icon_ph1`, { name: 'num', at: [left + 48, 0], hidden: true });
  const face = avatar({ name: 'avatarComp', level: '', card: true, at: [left + 134, 4], scale: 0.82 });
  const start = left + 200;
  const name = label({ name: 'nameLb', style: 'heading', align: 'left', at: [start, 0] });
  const server = label({ name: 'serverLb', style: 'caption', align: 'left', at: [start, -30] });
  const value = label({ name: 'valLb', style: 'sum', fontSize: 30, align: 'right', at: [right - 28, 0] });
  const free = label({ name: 'free', text: 3050004, style: 'caption', align: 'left', at: [start, 0] });
  ground.add(rank, medal, face, name, server, value, free);
  // The code shows either the rank or the medal. A state would undo that when the row is first shown.
  const who = [face, name, server, value];
  ground.with(
    'StateView',
    states(...who.map((of) => ({ of, shown: [false, true] })), { of: free, shown: [true, false] }),
  );
  return ground;
}
