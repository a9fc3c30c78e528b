import { image } from '../../../../kit';
import { node } from '../../../../prefab';

/** The light behind pieces of quality 3, 4 and 5. */
const animNodes = ['#6CC8FF', '#C884FF', '#FFB43C'].map((tint, i) =>
  node({ name: `glow${i + 3}`, hidden: true }, [image('ui/tysys/animSelect/halo', { tint })]),
);

export default node({ size: [100, 100] }, animNodes).with('UIXiaoHeroBg', { animNodes });
