import { image, label, notice, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The text, centred because its ground grows in all directions. */
const words = label({ name: 'Label', style: 'light', fontSize: 22, wrap: 312 });
words.node.set({ anchor: [0.5, 0.5] });

/** A speech bubble above a unit's head. */
const root = node({}, [
  node({ name: 'Node', at: [0, 54] }, [
    notice([200, 48], { name: 'zd_pop_bg' }),
    image(`${SCREENS}/bubble_arrow`, { at: [0, -36], angle: 180 }),
    words,
  ]),
]);

export default root.with('ClipPlayer', {
  clips: [clip('ui/duel/anim/duelAssistHeroDialog'), clip('ui/duel/anim/duelAssistHeroDialog2')],
});
