import { label, notice } from '../../../kit';
import { clip, node } from '../../../prefab';

/** What a unit says, above its head. */
const root = node({}, [
  node({ name: 'Node', at: [0, 44] }, [
    notice([200, 70], { name: 'zd_pop_bg' }),
    label({ name: 'Label', style: 'light', fontSize: 22, wrap: 312 }),
  ]),
]);

export default root.with('ClipPlayer', {
  clips: [clip('ui/duel/anim/duelAssistHeroDialog'), clip('ui/duel/anim/duelAssistHeroDialog2')],
});
