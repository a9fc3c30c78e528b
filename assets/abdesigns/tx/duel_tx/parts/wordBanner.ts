import { image } from '../../../../kit';
import { night } from '../../../../kit/colours';
import { clip, node } from '../../../../prefab';

/** A word across the field, with the clips that it plays. */
export const wordBanner = (picture: string, clips: readonly string[]) =>
  node({}, [
    image('ui/duel/img/plain', { name: 'veil', size: [1500, 150], tint: night.veil }),
    image(picture, { name: 'word' }),
  ]).with('ClipPlayer', { clips: clips.map((name) => clip(`tx/duel_tx/${name}`)) });
