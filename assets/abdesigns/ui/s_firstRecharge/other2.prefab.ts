import { label } from '../../../kit';
import { panel } from './panel';

export default panel(
  { place: 2, hero: 20, stars: 3, ground: 'ui/bigBG/yx_img_bg5', words: '累计充值满100元，七天奖励都归你' },
  [label({ name: 'rmb', style: 'name', colour: '#FFF3C4', align: 'left', at: [-336, -228] })],
);
