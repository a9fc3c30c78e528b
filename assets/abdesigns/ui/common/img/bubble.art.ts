import { line, outline, path, picture, sheet } from '../../../../art';
import { gold, ink } from '../../../../kit/colours';

/** The arrow of a bubble. It covers the wire at the edge of the bubble. */
export default sheet({
  bubble_arrow: picture(
    [40, 30],
    path('M2 25L20 2L38 25', ink, outline(ink, 6)) +
      path('M4 30L20 8L36 30V34H4Z', '#3A2A5E') +
      line('M3 26L20 5L37 26', gold.light, 4),
    { air: 6 },
  ),
});
