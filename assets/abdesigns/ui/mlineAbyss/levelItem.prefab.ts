import { image, pill, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The game shows the next pass 1.2 times as large. Parts with this scale keep their size. */
const SAME_SIZE = 1 / 1.2;

const light = image(`${SCREENS}/pass_light`, { name: 'light' });
light.with('ClipPlayer', { clips: [clip('ui/mlineAbyss/passLight')], autoPlay: true });
const fightNode = node({ name: 'fight', scale: SAME_SIZE, hidden: true }, [light]);
const dizuoSp = image('ui/mlineAbyss/img/zy_stage_hard_lock', { name: 'stage' });
const finishSp = image(`${SCREENS}/got`, { name: 'finish', hidden: true });
const starNode = node({ name: 'star', scale: 0.8 * SAME_SIZE, hidden: true }, [
  image('ui/mlineAbyss/img/zy_stage_hard'),
]);
const progLayout = node({ name: 'progress', hidden: true });
const title = pill('12-7', { name: 'title', at: [0, -52] });

const root = node({ size: [104, 104] }, [fightNode, dizuoSp, starNode, finishSp, progLayout, title]);
root.with('Button');
export default root.with('LevelItemUI', {
  dizuoSp,
  finishSp,
  titleParent: title.node,
  titleLb: title.child('Label').get('Label'),
  progLayout,
  fightNode,
  starNode,
});
