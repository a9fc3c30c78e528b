import { picture, sheet } from '../../../art';
import { icon } from '../../../kit/draw';

export default sheet({
  feather: picture([250, 250], icon(125, 125, 226, 'feather', 'sky', { rim: 26 }), { air: 12 }),
});
