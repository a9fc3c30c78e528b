import { clip, node } from '../../../prefab';

/** The bubble that tells what a buff does to a fighter. The first layout is for the enemy, the second for the own side. */
export const buffBubble = (layout: 1 | 2) =>
  node({}, [node({ name: 'Node' }, [node({ name: 'Sprite', size: [122, 48] }).with('Sprite')])]).with(
    'ClipPlayer',
    { clips: [clip(`ui/duel/anim/duelPvpHeroBuff_${layout}`)] },
  );
