import { image } from '../../../kit';
import { PIECE_SIZE } from '../../../kit/measures';
import { node } from '../../../prefab';

/** The y of the lower edge of a piece's window. Heads stand on it and stretch upwards. */
const WINDOW_FOOT = 76;
const heroIcon = image('ui/static_sx/1001', {
  name: 'heroIcon',
  anchor: [0.5, 1 - WINDOW_FOOT / PIECE_SIZE],
  at: [0, PIECE_SIZE / 2 - WINDOW_FOOT],
});
/** Code scales organs for cells of 160, so the scale is corrected here. */
const heroSkelton = node({ name: 'heroSkelton', scale: 160 / PIECE_SIZE, at: [0, 2] });

export default node({ size: [PIECE_SIZE, PIECE_SIZE] }, [heroIcon, heroSkelton]).with('UIXiaoHeroImage', {
  heroIcon,
  heroSkelton,
});
