import { banner, glazing, posts, roof, roofs, wall } from './buildings';
import { camp } from './halls';
import { palm } from './plants';
import { put, type Tones } from './put';

/*
 * The buildings behind the gates outside the town, by which players recognise each gate from afar. The middle of a
 * building's foot is (0, 0). The gate's ring hides the middle, and a building in front of other gates is at most
 * 175 high, so that it does not cover their signs.
 */

const RED = ['#FF9C7C', '#C43B36'] as const;
const STONE = ['#EFE3DA', '#B9A3A6'] as const;

const spire = (x: number, height: number, tones: Tones, width = 46) =>
  put(
    x,
    0,
    wall(width, height) + glazing(0, 16 - height, 16, 24) + put(0, -height, roof(width + 26, 36, tones, 0.2)),
  );

export const lodges = {
  arena:
    banner(-112, 168, RED) +
    banner(78, 168, RED) +
    wall(184, 132, STONE) +
    posts([-84, -60, 60, 84], 132) +
    put(0, -132, roof(222, 46, roofs.coral, 0.62)),
  tower:
    wall(124, 112) +
    put(0, -112, roof(196, 40, roofs.teal)) +
    put(0, -150, wall(74, 38) + glazing(0, -30, 22, 20)) +
    put(0, -188, roof(122, 44, roofs.teal, 0.24)),
  maze: wall(190, 116, STONE) + spire(-80, 138, roofs.gold) + spire(80, 138, roofs.gold),
  daily: wall(150, 108) + spire(-80, 118, roofs.violet) + spire(80, 118, roofs.violet),
  camp:
    put(-64, -34, camp(), 1.7) +
    put(66, -34, camp(), 1.7) +
    put(-84, 0, camp(), 1.1) +
    put(86, 0, camp(), 1.1),
  war: wall(150, 108, STONE) + spire(-84, 120, roofs.blue, 52) + spire(84, 120, roofs.blue, 52),
  island: put(-76, 2, palm(), 1.4) + put(80, 2, palm(), 1.3),
} satisfies Record<string, string>;
