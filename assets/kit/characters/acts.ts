import type { Dressed } from './Character';

/*
 * How characters move, as key poses by their second. A pose lists turns, "bone angle", separated by "; ": degrees
 * added to the bone's angle at rest, counter-clockwise. "@x,y" shifts the bone (y up), "*x,y" scales it. Bones that
 * a pose does not name are at rest. "face" sets the look of the face.
 */

export interface Act {
  /** In seconds. */
  readonly length: number;
  readonly keys: Readonly<Record<number, string>>;
  /** The pose at the end: back at rest unless given. */
  readonly ends?: 'at its first pose' | 'as it is';
  /** Eases in and out instead of moving evenly. */
  readonly gentle?: boolean;
  /** The second at which the eyes close for a moment. */
  readonly blinks?: number;
  /** The second at which the arc of a blow appears. */
  readonly strikes?: number;
}

const BREATH = 'hips 0@0,-2; head -2; armFar -5; armNear 5; cloak 3';

const CROUCH = 'hips 0@0,-6; armFar -10; armNear 10; legNear -6; legFar 6; face joy';
const JUMP =
  'hips 0@0,18; body 6; head 6; armFar 98@10,0; foreFar -40; weapon -36; armNear -104@-6,0; foreNear -30; legNear -18; shinNear -30; legFar 22; shinFar -40; cloak -20; face joy';

const common = {
  stand: { length: 2.4, gentle: true, blinks: 1.3, keys: { 0.6: BREATH, 1.2: '', 1.8: BREATH } },
  run: {
    length: 0.48,
    ends: 'at its first pose',
    keys: {
      0: 'body -10; head 6; legNear 46; shinNear -14; legFar -52; shinFar -30; armNear -40; foreNear 30; armFar 12; cloak -24',
      0.12: 'hips 0@0,7; body -8; head 4; legNear 8; shinNear -8; legFar 12; shinFar -78; foreNear 20; cloak -30',
      0.24: 'body -10; head 6; legNear -42; shinNear -36; legFar 36; shinFar -6; armNear 34; foreNear 26; armFar -10; cloak -24',
      0.36: 'hips 0@0,7; body -8; head 4; legNear 22; shinNear -82; legFar -8; foreNear 20; cloak -30',
    },
  },
  skill: {
    length: 0.9,
    keys: {
      0.2: 'hips 0@0,-8; body -8; head -8; armFar -20; armNear 16; foreNear 40; legNear -12; legFar 14; face shut',
      0.5: 'hips 0@0,16; body 8; head 4; armFar 104@10,0; foreFar -40; weapon -30; armNear -86@-4,0; legNear -16; shinNear -24; legFar 6; shinFar -34; cloak -24',
    },
  },
  hit: {
    length: 0.3,
    keys: {
      0.06: 'hips 0@-10,-2; body 14; head 12; armFar 24; armNear 30; foreNear 20; legNear 10; legFar 12; face hurt',
    },
  },
  injured: {
    length: 0.8,
    ends: 'at its first pose',
    gentle: true,
    keys: {
      0: 'hips 0@-4,-10; body -20; head -6; armFar -20; foreFar -30; weapon 22; armNear 22; foreNear 46; legNear -20; shinNear -30; legFar 46; shinFar -58; face hurt',
      0.4: 'hips 0@-4,-10; body -24; head -9; armFar -16; foreFar -30; weapon 22; armNear 26; foreNear 46; legNear -20; shinNear -30; legFar 46; shinFar -58; face hurt',
    },
  },
  die: {
    length: 0.8,
    ends: 'as it is',
    keys: {
      0.1: 'hips 14@-8,8; body 10; head 14; armFar 70; foreFar -20; weapon 30; armNear -50; legNear 24; legFar 34; face hurt',
      0.28: 'hips 50@-22,12; body 8; head 6; armFar 50; foreFar -30; weapon -30; armNear -60; legNear 26; legFar 40; shinFar -20; face hurt',
      0.42: 'hips 76@-28,12; head 2; armFar 6; foreFar -66; weapon -76; armNear -30; legNear -10; legFar -16; face dead',
    },
  },
  win: {
    length: 1,
    ends: 'at its first pose',
    gentle: true,
    keys: { 0: CROUCH, 0.25: JUMP, 0.5: CROUCH, 0.75: JUMP },
  },
} as const satisfies Record<string, Act>;

const swing: Act = {
  length: 0.55,
  strikes: 0.24,
  keys: {
    0.16: 'hips 0@-8,-3; body 14; head -8; armFar 84@6,0; foreFar -30; weapon -34; armNear 20; foreNear 20; legNear -10; legFar 12',
    0.24: 'hips 0@16,-4; body -16; head 10; armFar 44@4,0; foreFar -34; weapon -44; armNear -34; legNear -34; legFar 26; shinFar -12; cloak -18',
    0.34: 'hips 0@18,-6; body -20; head 14; armFar 14@4,0; foreFar -30; weapon -40; armNear -44; legNear -38; legFar 30; shinFar -14; cloak -26',
  },
};
const thrust: Act = {
  length: 0.5,
  keys: {
    0.16: 'hips 0@-10,-5; body 10; head -6; armFar -70@-4,0; foreFar 30; weapon -22; armNear 40; foreNear 20; legNear -8; legFar 16',
    0.26: 'hips 0@20,-5; body -18; head 12; armFar 64@8,0; foreFar -42; weapon -60; armNear -50; legNear -40; legFar 32; shinFar -14; cloak -30',
  },
};
const shoot: Act = {
  length: 0.5,
  keys: {
    0.2: 'hips 0@-4,-2; body 8; head -6; armFar 10@12,-2; foreFar -19; weapon 26; armNear 92@4,0; foreNear -22; legNear -16; legFar 14',
    0.28: 'hips 0@-8,-2; body 12; head -8; armFar 6@10,-2; foreFar -15; weapon 26; armNear 50; foreNear 70; legNear -16; legFar 14',
  },
};
const cast: Act = {
  length: 0.6,
  keys: {
    0.2: 'hips 0@-6,0; body 10; head -4; armFar 76@6,0; foreFar -30; weapon -14; armNear 40; foreNear 30; legNear -6; legFar 10; face shut',
    0.32: 'hips 0@10,-3; body -12; head 8; armFar 52@6,0; foreFar -40; weapon -24; armNear -46; legNear -28; legFar 22; cloak -18',
  },
};

/** A slime has no limbs, so its whole body stretches. */
const slime = {
  stand: {
    length: 2.4,
    gentle: true,
    blinks: 1.5,
    keys: { 0.6: 'hips 0*1.05,.93', 1.2: '', 1.8: 'hips 0*1.05,.93' },
  },
  run: {
    length: 0.48,
    ends: 'at its first pose',
    gentle: true,
    keys: { 0: 'hips 0*1.16,.8', 0.14: 'hips -5@0,12*.9,1.12', 0.28: 'hips -5@0,16*.94,1.06' },
  },
  attack: {
    length: 0.5,
    keys: { 0.16: 'hips 8@-10,0*1.16,.78', 0.24: 'hips -14@30,14*.88,1.16', 0.34: 'hips -4@24,0*1.18,.8' },
  },
  skill: {
    length: 0.9,
    keys: {
      0.2: 'hips 0*1.26,.66; face shut',
      0.5: 'hips 0@0,46*.84,1.22; face joy',
      0.7: 'hips 0*1.24,.7; face joy',
    },
  },
  hit: { length: 0.3, keys: { 0.06: 'hips 12@-10,0*.86,1.08; face hurt' } },
  injured: {
    length: 0.8,
    ends: 'at its first pose',
    gentle: true,
    keys: { 0: 'hips 0*1.16,.76; face hurt', 0.4: 'hips 0*1.2,.7; face hurt' },
  },
  die: {
    length: 0.8,
    ends: 'as it is',
    keys: {
      0.1: 'hips 10@-8,10*.9,1.14; face hurt',
      0.28: 'hips 0@-12,0*1.3,.5; face hurt',
      0.42: 'hips 0@-12,0*1.45,.3; face dead',
    },
  },
  win: {
    length: 1,
    ends: 'at its first pose',
    gentle: true,
    keys: {
      0: 'hips 0*1.14,.82; face joy',
      0.25: 'hips 0@0,24*.9,1.14; face joy',
      0.5: 'hips 0*1.14,.82; face joy',
      0.75: 'hips 0@0,24*.9,1.14; face joy',
    },
  },
} as const satisfies Record<string, Act>;

type Acts = Readonly<Record<string, Act>>;

/** All animations of a character, by the names that the game asks for. */
function all(base: Record<keyof typeof common, Act>, [attack_1, attack_2]: readonly [Act, Act]): Acts {
  const { stand, injured, die, ...others } = base;
  return {
    stand,
    stand_2: stand,
    idle: stand,
    attack_1,
    attack_2,
    injured_1: injured,
    injured_2: injured,
    die,
    comeback: backwards(die),
    ...others,
  };
}

/** Plays an act backwards, from its last pose to rest. */
function backwards({ length, keys }: Act): Act {
  const turned = Object.entries(keys).map(
    ([second, pose]) => [+(length - Number(second)).toFixed(2), pose] as const,
  );
  const [, last] = turned.at(-1)!;
  return { length, keys: { 0: last, ...Object.fromEntries(turned) } };
}

/**
 * The animations for each way to fight. Characters without a weapon use their fists; they are the pets, which also
 * need "happy".
 */
export const STYLES = {
  blade: all(common, [swing, thrust]),
  spear: all(common, [thrust, swing]),
  bow: all(common, [shoot, shoot]),
  magic: all(common, [cast, cast]),
  fists: { ...all(common, [swing, thrust]), happy: common.win },
  slime: all(slime, [slime.attack, slime.attack]),
} as const;
export type Style = keyof typeof STYLES;

const BY_WEAPON: Partial<Record<NonNullable<Dressed['weapon']>, Style>> = {
  bow: 'bow',
  staff: 'magic',
  wand: 'magic',
  spear: 'spear',
  trident: 'spear',
};

export function styleOf({ jaw, weapon }: Dressed): Style {
  if (jaw === 'slime') return 'slime';
  return weapon ? (BY_WEAPON[weapon] ?? 'blade') : 'fists';
}

/** Whether any animation of this style shows the arc of a blow. */
export const strikes = (style: Style) => Object.values(STYLES[style]).some((act) => act.strikes);
