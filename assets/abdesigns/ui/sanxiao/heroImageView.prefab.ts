import { image } from '../../../kit';
import { PIECE_SIZE } from '../../../kit/measures';
import { node } from '../../../prefab';

/** Heads stand on the lower edge of a piece's window and stretch upwards. */
const WINDOW_FOOT = 76;
const heroIcon = image('ui/static_sx/1001', {
  name: 'heroIcon',
  anchor: [0.5, 1 - WINDOW_FOOT / PIECE_SIZE],
  at: [0, PIECE_SIZE / 2 - WINDOW_FOOT],
});
/** The game shows organs for cells of 160. */
const heroSkelton = node({ name: 'heroSkelton', scale: 160 / PIECE_SIZE, at: [0, 2] });

export default node({ size: [PIECE_SIZE, PIECE_SIZE] }, [heroIcon, heroSkelton]).with('UIXiaoHeroImage', {
  heroIcon,
  heroSkelton,
});
