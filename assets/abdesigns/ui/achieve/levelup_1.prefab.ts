import { image, label, SCREENS } from '../../../kit';
import { clip, node } from '../../../prefab';

const effect = node({ size: [400, 400] }, [
  image(`${SCREENS}/prize_light`, { name: 'light', size: [420, 420], opacity: 0 }),
  label({ name: 'word', text: '升级！', style: 'festive', opacity: 0 }),
]);
effect.with('ClipPlayer', { clips: [clip('ui/achieve/levelUp')] });
export default effect;
