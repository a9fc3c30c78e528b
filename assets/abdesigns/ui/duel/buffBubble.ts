import { image } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The bubble that shows a buff in action. The two layouts appear side by side. */
export const buffBubble = (layout: 1 | 2) =>
  node({}, [
    node({ name: 'Node' }, [
      image('ui/duel/pvpimg/img/buff_banner', { name: 'ground', size: [64, 52] }),
      node({ name: 'Sprite', size: [44, 44] }).with('Sprite'),
    ]),
  ]).with('ClipPlayer', { clips: [clip(`ui/duel/anim/duelPvpHeroBuff_${layout}`)] });
