import type { BoneJson } from '../../../src/engine/skeleton/SkeletonJson';
import { styleOf } from './acts';
import type { Dressed } from './Character';

type Place = readonly [parent: Bone | null, x: number, y: number, angle: number];

export type Bone =
  | 'root'
  | 'shadow'
  | 'hips'
  | 'body'
  | 'head'
  | 'hair'
  | `${'arm' | 'fore' | 'leg' | 'shin' | 'wing'}${'Far' | 'Near'}`
  | 'weapon'
  | 'off'
  | 'cloak'
  | 'tail'
  | 'centerPoint'
  | 'topPonit'
  | 'attack_1'
  | 'attack_2';

/** The bones from which projectiles start. The game finds them by the name of the attack's animation. */
const launches = (height: number) =>
  ({ attack_1: ['root', 0, height, 0], attack_2: ['root', 0, height, 0] }) as const;

/** Where each bone begins on its parent (y up), and its angle at rest, counter-clockwise. Parents come first. */
const BONES: Readonly<Partial<Record<Bone, Place>>> = {
  root: [null, 0, 0, 0],
  shadow: ['root', 0, 0, 0],
  hips: ['root', 0, 40, 0],
  body: ['hips', 0, 0, 0],
  head: ['body', 3, 40, 0],
  hair: ['head', 0, 0, 0],
  armFar: ['body', 20, 33, 30],
  armNear: ['body', -20, 33, -26],
  foreFar: ['armFar', 0, -17, 45],
  foreNear: ['armNear', 0, -17, 40],
  weapon: ['foreFar', 0, -16, -110],
  off: ['foreNear', 0, -16, -14],
  legFar: ['hips', 10, -1, 10],
  legNear: ['hips', -10, -1, -4],
  shinFar: ['legFar', 0, -15, -8],
  shinNear: ['legNear', 0, -15, 2],
  cloak: ['body', -3, 34, 0],
  tail: ['hips', -14, 2, 0],
  wingFar: ['body', 10, 30, 0],
  wingNear: ['body', -12, 28, 0],
  centerPoint: ['root', 0, 75, 0],
  topPonit: ['root', 0, 195, 0],
  ...launches(75),
};

/** A slime consists of a head that hops. */
const SLIME: typeof BONES = {
  root: [null, 0, 0, 0],
  shadow: ['root', 0, 0, 0],
  hips: ['root', 0, 0, 0],
  head: ['hips', 0, 50, 0],
  centerPoint: ['root', 0, 50, 0],
  topPonit: ['root', 0, 125, 0],
  ...launches(50),
};

const HEAD_SCALE = 0.9;

/** Extra angles of weapons that are not held like a sword. */
const TILTS: Partial<Record<NonNullable<Dressed['weapon']>, number>> = {
  staff: 10,
  bow: 10,
  trident: 6,
  scythe: 14,
  great: -10,
  axe: 6,
};
/** Extra angles of archers, who stretch out the far arm. */
const ARCHER: Partial<Record<Bone, number>> = { armFar: 40, foreFar: -25 };

/**
 * Returns the bones of a character at rest. All characters of a style have the same bones, so that they can share
 * animations.
 */
export function bonesOf(who: Dressed): BoneJson[] {
  const { build = 1, weapon } = who;
  const places = Object.entries(styleOf(who) === 'slime' ? SLIME : BONES) as [Bone, Place][];
  return places.map(([name, [parent, x, y, angle]]) => {
    const tilt = name === 'weapon' && weapon ? (TILTS[weapon] ?? 0) : 0;
    const rotation = angle + tilt + (weapon === 'bow' ? (ARCHER[name] ?? 0) : 0);
    return {
      name,
      ...(parent && { parent }),
      ...(x && { x: /^(arm|leg|wing)/.test(name) ? x * build : x }),
      ...(y && { y }),
      ...(rotation && { rotation }),
      ...(name === 'head' && { scaleX: HEAD_SCALE, scaleY: HEAD_SCALE }),
    };
  });
}
