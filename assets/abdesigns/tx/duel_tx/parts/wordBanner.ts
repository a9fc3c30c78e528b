import { image } from '../../../../kit';
import { night } from '../../../../kit/colours';
import { clip, node } from '../../../../prefab';

/** A word across the battlefield, `y` above its middle, with the clips that it can play. */
export const wordBanner = (picture: string, clips: readonly string[], y = 0) =>
  node({}, [
    image('ui/duel/img/plain', { name: 'veil', size: [1500, 150], at: [0, y], tint: night.veil }),
    image(picture, { name: 'word', at: [0, y] }),
  ]).with('ClipPlayer', { clips: clips.map((name) => clip(`tx/duel_tx/${name}`)) });
