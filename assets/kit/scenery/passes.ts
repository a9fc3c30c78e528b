import { fade, fadeAcross, oval, outline, path, picture } from '../../art';
import { ink, teal } from '../colours';
import { faint, goldWire, shadow } from '../draw/fills';
import { icon } from '../draw/glyph';
import { engraved, lock } from '../draw/signs';
import { stronghold } from './halls';
import { put, type Tones } from './put';

/*
 * The passes: the places of fights on the road of a campaign map. The middle of each stone is the middle of its
 * picture.
 */

/** A round stone in a golden ring that lies on the ground. */
const stone = (radius: number, top: Tones, height = 0.34) => {
  const [depth, high] = [radius * height, radius * 0.62];
  return (
    oval(4, depth + radius * 0.36, radius * 1.08, high, ink, shadow(0.35, 4)) +
    path(
      `M${-radius} 0V${depth}A${radius} ${high} 0 0 0 ${radius} ${depth}V0Z`,
      fadeAcross('#FFF3DC', '#D9B9A6', '#8F6C7C'),
      outline(ink, 3.8),
    ) +
    oval(0, 0, radius, high, goldWire, outline(ink, 3.8)) +
    oval(0, 0, radius * 0.84, radius * 0.5, top[2], outline(ink, 2.2)) +
    oval(0, -1, radius * 0.79, radius * 0.46, fade(...top))
  );
};

export const wonPassPicture = () =>
  picture(
    [80, 56],
    put(
      40,
      28,
      stone(36, [teal.light, teal.middle, teal.deep]) +
        engraved('M-13-4L-3 5L15-13', '#FFF3C4', teal.deep, 7),
    ),
    { air: { left: 12, right: 12, bottom: 30 } },
  );

export const lockedPassPicture = () =>
  picture([80, 56], put(40, 28, stone(34, ['#D8D0DC', '#A39AAE', '#6F6680']) + lock(0, -14, 40)), {
    air: { left: 12, right: 12, top: 10, bottom: 30 },
  });

/** The pass to fight next, with its crossed swords. */
export const nextPassPicture = () =>
  picture(
    [160, 110],
    put(
      80,
      55,
      stone(78, ['#FFF0A6', '#FFC93C', '#E8861E'], 0.3) +
        oval(0, 2, 30, 9, ink, faint(0.3)) +
        icon(0, -16, 86, 'crossed-swords', 'silver', { rim: 34 }),
    ),
    { air: { left: 20, right: 20, top: 52, bottom: 50 } },
  );

/** The place of a boss of the abyss. */
export const lairPicture = (isLocked = false) =>
  picture(
    [130, 90],
    put(
      65,
      45,
      stone(60, isLocked ? ['#C8BCD8', '#8C7FA4', '#544870'] : ['#FFB199', '#D8433C', '#7C1D2A'], 0.3) +
        icon(0, -36, 100, 'daemon-skull', isLocked ? 'steel' : 'ember', { rim: 36 }) +
        (isLocked ? lock(0, 6, 44) : ''),
    ),
    { air: { left: 20, right: 20, top: 50, bottom: 40 } },
  );

/** The light around the next pass, which may pulse. */
export const passLightPicture = () =>
  picture(
    [260, 170],
    put(
      130,
      85,
      oval(0, 6, 118, 74, '#FFF3A0', shadow(0.7, 14)) +
        oval(0, 4, 104, 65, 'none', `${outline('#FFF6C8', 4)} ${faint(0.95)}`) +
        oval(0, 4, 122, 77, 'none', `${outline('#FFF6C8', 2.5)} ${faint(0.5)}`),
    ),
    { air: 24 },
  );

/** The stronghold of a chapter's last pass. Its step stands on the lower edge. */
export const strongholdPicture = () =>
  picture([200, 140], put(100, 132, stronghold(), 0.86), {
    air: { left: 30, right: 30, top: 20, bottom: 20 },
  });

/** A dot of the road between two passes. */
export const roadStepPicture = () =>
  picture(
    [20, 14],
    oval(10, 8, 9, 5.5, '#6E3A2E', faint(0.4)) + oval(10, 6.5, 9, 5.5, '#FFF0CE', outline('#B5754E', 2)),
  );
