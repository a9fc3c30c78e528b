import { button, image, pill, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The game shows the next pass 1.2 times as large. Parts with this scale keep their size. */
const SAME_SIZE = 1 / 1.2;

const light = image(`${SCREENS}/pass_light`, { name: 'light' });
light.with('ClipPlayer', { clips: [clip('ui/mlineAbyss/passLight')], autoPlay: true });
const fightBtn = button('yellow', {
  name: 'start',
  text: '挑战',
  size: 'small',
  width: 148,
  at: [0, -72],
  scale: SAME_SIZE,
  hidden: true,
});
const fightNode = node({ name: 'fight', scale: SAME_SIZE, hidden: true }, [light]);
const v_spr_main = image('ui/mlineAbyss/img/zy_stage_simple_lock', { name: 'stage' });
const starNode = node({ name: 'star', scale: 0.8 * SAME_SIZE, hidden: true }, [
  image(`${SCREENS}/pass_next`),
]);
const title = pill('12-9', { name: 'title', at: [0, -47] });

const root = node({ size: [104, 104] }, [
  node({ name: 'parent' }, [fightNode, v_spr_main, starNode, title, fightBtn]),
]);
root.with('Button');
export default root.with('MLineLevelItemUI', {
  titleParent: title.node,
  titleLb: title.child('Label').get('Label'),
  v_spr_main,
  fightNode,
  fightBtn,
  fightLb: fightBtn.child('Label').get('Label'),
  starNode,
});
