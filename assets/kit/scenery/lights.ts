import { blur, box, disc, fade, glow, group, line, outline, oval, path } from '../../art';
import { ink } from '../colours';
import { faint, goldWire } from '../draw/fills';

/** A torch at a wall, placed by the foot of its flame. */
export const torch = (x: number, y: number) =>
  group(
    x,
    y,
    disc(0, -16, 38, '#FFC96B', `${faint(0.6)} ${blur(11)}`) +
      path('M-9 4H9L5 30H-5Z', fade('#B9774A', '#6E3A2E'), outline(ink, 3)) +
      path(
        'M0-38Q17-16 11-3A12 12 0 0 1-11-3Q-12-12-4-20Q-4-30 0-38Z',
        fade('#FFF6C4', '#FFB52E', '#F4694F'),
        outline(ink, 3),
      ),
  );

/** A lantern that hangs from a roof, placed by its middle. */
export const lantern = (x: number, y: number, scale = 1) =>
  group(
    x,
    y,
    line('M0-26V-14M0 18V30', ink, 3.4) +
      oval(0, 2, 34, 34, '#FFCF6B', `${faint(0.45)} ${blur(8)}`) +
      oval(0, 2, 17, 16, glow({ radius: 0.6 }, '#FFF3B8', '#FF8A4A', '#D9433A'), outline(ink, 3.2)) +
      box(-9, -16, 18, 6, 2, goldWire, outline(ink, 2.4)) +
      box(-9, 14, 18, 6, 2, goldWire, outline(ink, 2.4)),
    { scale },
  );
