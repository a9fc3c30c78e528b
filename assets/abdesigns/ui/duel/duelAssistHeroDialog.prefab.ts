import { image, label, notice, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The paper grows around its middle with the words. */
const words = label({ name: 'Label', style: 'light', fontSize: 22, wrap: 312 });
words.node.set({ anchor: [0.5, 0.5] });

/** What a unit says, above its head. */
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
