import type { Colours } from './paint';
import type { Shape } from './shapes';

type Material = 'skin' | 'cloth' | 'sash' | 'leather' | 'metal';

/** How a hero, monster or pet looks: colours, and the name of a shape for each part. */
export interface Character extends Omit<Colours, 'trim' | 'limb'> {
  /** The colour of edges and buckles; without one, the quality decides it. */
  readonly trim?: string;
  readonly eye: string;
  /** Scales the width of the whole body except the head. */
  readonly build?: number;

  readonly jaw: Shape<'jaw'>;
  readonly ears?: Shape<'ear'>;
  readonly mood: Shape<'lid'>;
  /** What the pupils look like; round ones unless given. */
  readonly eyes?: 'slit' | 'void' | 'glow' | 'one';
  readonly lashes?: boolean;
  readonly nose?: Shape<'nose'>;
  readonly mouth?: Shape<'mouth'>;
  readonly beard?: Shape<'beard'>;
  /** The hair in front of the face, and the hair behind the head. */
  readonly front?: Shape<'front'>;
  readonly back?: Shape<'back'>;
  /** Horns in front of the hair; `crest` are horns behind it. */
  readonly horns?: Shape<'horn'>;
  readonly crest?: Shape<'horn'>;
  readonly hat?: Shape<'hat'>;
  /** A second hat on top of the first. */
  readonly hat2?: Shape<'hat'>;
  readonly halo?: Shape<'halo'>;

  readonly torso: Shape<'torso'>;
  readonly skirt?: Shape<'skirt'>;
  readonly neck?: Shape<'neck'>;
  readonly pad?: Shape<'pad'>;
  readonly cloak?: Shape<'cloak'>;
  readonly tail?: Shape<'tail'>;
  readonly wing?: Shape<'wing'>;
  readonly arm: Material;
  readonly fore: Material | 'sleeve';
  readonly leg: Material;
  readonly shin: Material;
  readonly weapon?: Shape<'weapon'>;
  /** What the other hand holds. */
  readonly off?: Shape<'off'>;

  /** Changes from a quality on, in addition to those that `dress` makes for every character. */
  readonly from?: Readonly<Partial<Record<Quality, Partial<Character>>>>;
}

/** 1 white, 2 green, 3 blue, 4 purple, 5 orange, 6 red. */
export const LOOKS = [1, 2, 3, 4, 5, 6] as const;
export type Quality = (typeof LOOKS)[number];

/** A character with the parts and colours of one quality. */
export interface Dressed extends Omit<Character, 'trim' | 'from'>, Colours {
  readonly trim: string;
  /** The colour of the light around the weapon; empty for none. */
  readonly light: string;
  readonly weaponScale: number;
  readonly wingScale: number;
}

const TRIMS: Readonly<Record<Quality, string>> = {
  1: '#A9784A',
  2: '#C98F4E',
  3: '#D3DCED',
  4: '#FFC93C',
  5: '#FFC93C',
  6: '#FFD54A',
};

/** The lowest quality that shows each ornament. */
const ORNAMENTS = { neck: 2, wing: 2, pad: 3, off: 3, halo: 3, cloak: 4, hat2: 4 } as const;
const FIRST_PLATE = 3;
const FIRST_LIGHT = 5;

/** What low qualities wear instead of plate armour. */
const PLAIN: Partial<Character> = {
  torso: 'tunic',
  skirt: 'tunic',
  arm: 'cloth',
  fore: 'skin',
  leg: 'sash',
  shin: 'leather',
};

/** Returns the character as a quality shows it. Higher qualities add ornaments, but never change the design. */
export function dress(character: Character, quality: Quality): Dressed {
  const { from = {}, ...first } = character;
  const earned = LOOKS.filter((one) => one <= quality).map((one) => from[one]);
  const whole: Character = Object.assign({}, first, ...earned);
  const trim = whole.trim ?? TRIMS[quality];
  const hidden = Object.entries(ORNAMENTS).filter(([, first]) => quality < first);
  return {
    ...whole,
    ...Object.fromEntries(hidden.map(([part]) => [part, undefined])),
    ...(quality < FIRST_PLATE && { gem: trim, ...(whole.torso === 'plate' && PLAIN) }),
    trim,
    light: quality < FIRST_LIGHT ? '' : whole.glow,
    weaponScale: 0.86 + quality * 0.05,
    wingScale: 0.5 + quality * 0.09,
  };
}
