import { disc, glow, outline, path, picture, sheet } from '../../../art';
import { gold } from '../../../kit/colours';

/** The sparks under a finger that taps. */
export default sheet({
  click_ring: picture(
    [96, 96],
    disc(48, 48, 46, glow({}, [0.5, '#FFF3C0', 0], [0.85, '#FFE9A0', 0.5], [1, '#FFE9A0', 0])) +
      disc(48, 48, 38, 'none', outline('#FFF6CF', 4)),
  ),
  click_spark: picture([24, 24], path('M12 0L15 9L24 12L15 15L12 24L9 15L0 12L9 9Z', gold.pale), { air: 1 }),
});
