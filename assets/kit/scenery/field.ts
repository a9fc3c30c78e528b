import { box, disc, fade, fadeBetween, glow, oval, path } from '../../art';
import { ink } from '../colours';
import { faint } from '../draw/fills';
import { road, tableRock } from './ground';
import type { Land } from './lands';
import { chances, put } from './put';
import { hills, OVERHANG, skyDownTo } from './sky';

/** Height of the battlefield's picture. The board covers everything below. */
export const FIELD_HEIGHT = 560;

/** The battlefield of a chapter, seen from behind the player's side: 720 x 560, with more sky above. */
export const battlefield = ({ fieldSky: [top, ...below], light: [middle, warm], ...land }: Land): string =>
  skyDownTo(200, top, ...below) +
  disc(360, 128, 200, glow({}, [0, middle, 0.9], [1, warm, 0])) +
  hills(
    'M-10 170L80 84L160 140L250 60L330 150L430 80L520 146L620 66L730 150V220H-10Z',
    [60, 190],
    land.fieldHills,
    0.8,
  ) +
  path('M-10 160Q360 128 730 160V570H-10Z', fadeBetween([0, 140, 0, 500], ...land.fieldGround)) +
  patches(land) +
  road(
    [
      [360, 560],
      [352, 430],
      [366, 320],
      [356, 230],
      [362, 160],
    ],
    560,
    170,
    land.road,
  ) +
  edges(land) +
  box(0, -OVERHANG, 720, OVERHANG + 1, 0, ink, faint(0.55)) +
  box(0, 0, 720, 90, 0, fade([0, ink, 0.55], [1, ink, 0]));

function patches({ bright, dim }: Pick<Land, 'bright' | 'dim'>): string {
  const chance = chances(21);
  const patch = () => {
    const near = chance();
    const [x, colour] = [chance() * 720, chance() > 0.5 ? bright : dim];
    return oval(
      x,
      176 + near * 300,
      24 + near * 60,
      5 + near * 10,
      colour,
      faint(+(0.12 + chance() * 0.12).toFixed(2)),
    );
  };
  return Array.from({ length: 26 }, patch).join('');
}

/** Rocks and trees on both sides of the way. */
const edges = ({ rock, trees, bushes }: Pick<Land, 'rock' | 'trees' | 'bushes'>) =>
  put(
    66,
    214,
    tableRock(190, 40, 30, rock) +
      put(-50, 0, trees[0], 0.5) +
      put(-10, 2, trees[1], 0.56) +
      put(36, 2, trees[2], 0.5),
  ) +
  put(
    656,
    212,
    tableRock(190, 40, 30, rock) +
      put(-44, 2, trees[1], 0.5) +
      put(0, 0, trees[0], 0.56) +
      put(40, 2, trees[2], 0.5),
  ) +
  put(24, 330, trees[2], 0.84) +
  put(74, 350, bushes[0], 0.8) +
  put(700, 336, trees[0], 0.88) +
  put(650, 352, bushes[0], 0.7);
