import { ASSET } from '../../src/base/ASSET';
import { PKey } from '../../src/base/PKey';
import type { Asset, StoneRow } from '../../src/base/tables';
import { LEAST_CHANGED, PLACES } from '../../src/features/stones/rules/stoneCosts';
import { type Role, heroes } from '../cast';
import { attributeList, type Content, range } from '../content';
import { DUST, dust, ITEM, randomStoneId, STONE_STARS, SUITS } from './items';
import { skillId } from './skill';

/*
 * Hero stones: six places, six star ranks and six sets, whose stones give a bonus together. A stone's values grow with
 * its stars and its level. Its main attribute is chosen at random from those that its place allows.
 */

const TEXTS = 7128000;
const LEVELS = 15;

type Name = keyof typeof PKey;
type Values = Partial<Record<Name, number>>;

const { attributes, attribute } = attributeList(30_000);

/**
 * The values of a new stone with one star. Percentages are in hundredths and raise the sum of all stones that a hero
 * wears.
 */
const first: Values = {
  damage: 15,
  phyDefence: 9,
  maxHp: 100,
  addDamage: 60,
  addPhyDefence: 60,
  addHp: 60,
  critical: 12,
  speed: 0.4,
  bounce: 10,
  combo: 10,
  hematophagia: 10,
  power: 10,
};
const mainAttribute = Object.fromEntries(
  Object.entries(first).map(([name, value]) => [name, attribute({ [name]: value })]),
) as Record<Name, number>;

const percentages: Name[] = ['addDamage', 'addPhyDefence', 'addHp'];
/** The possible main attributes, by place. */
const mains: Name[][] = [
  ['damage'],
  [...percentages, 'critical', 'speed'],
  ['phyDefence'],
  [...percentages, 'bounce', 'combo'],
  ['maxHp'],
  [...percentages, 'hematophagia', 'power'],
];

const BY_STAR = [1, 4, 8, 14, 23, 31];
/** The share of a main attribute's value that each further attribute has. */
const SUB_SHARE = 0.2;
const subs: Name[] = [
  ...(['damage', 'addDamage', 'phyDefence', 'addPhyDefence', 'maxHp', 'addHp'] as const),
  ...(['bounce', 'hematophagia', 'combo', 'power', 'critical', 'speed'] as const),
];

interface Suit {
  two: Values;
}
/** The bonus for two stones of a set. Four stones give the skill with the same number. */
const suits: Suit[] = [
  { two: { addDamage: 1200 } },
  { two: { addPhyDefence: 1500 } },
  { two: { addHp: 1200 } },
  { two: { speed: 8 } },
  { two: { hematophagia: 400 } },
  { two: { critical: 300 } },
];
const { flame: FLAME, iron: IRON, wood: WOOD, wind: WIND, moon: MOON, star: STAR } = SUITS;
/** The number before the first set's owner id in the skill table; pets come before. */
const SKILL_OWNERS = 50;
const SKILL_SLOT = 4;

export const stoneId = (suit: number, place: number, star: number) => suit * 100 + place * 10 + star;

/** The experience that a stone gives when it is used to strengthen another one, by its stars. */
const EXPERIENCE = [10, 30, 80, 200, 500, 1200];
const LEVEL_COST = [5, 10, 20, 40, 80, 160];
const LEVEL_RATE = 1.25;
const levelCost = (star: number, level: number) => Math.round(LEVEL_COST[star - 1] * LEVEL_RATE ** level);

const stone = (suit: number, place: number, star: number): StoneRow => ({
  id: stoneId(suit, place, star),
  name: TEXTS + suit,
  color: star,
  picId: `stone_${suit}`,
  type: place,
  star,
  suitId: suit,
  attr: mains[place - 1].map((name) => mainAttribute[name]),
  needCoin: 2000 * 2 ** (star - 1),
  stoneExp: EXPERIENCE[star - 1],
  sellCoin: 500 * 2 ** (star - 1),
});

/** Converting a stone returns this share of the experience that it would give another stone, but costs no coins. */
const BACK = 0.7;
const starShards = [0, 0, 0, 1, 4, 6];
function changed(star: number, level: number): Asset[] {
  const invested = range(0, level - 1).reduce((sum, at) => sum + levelCost(star, at), 0);
  const [[small], [large]] = dust;
  const experience = (EXPERIENCE[star - 1] + invested) * BACK;
  const bright = Math.floor(experience / large);
  const fine = Math.max(Math.floor((experience % large) / small), bright ? 0 : 1);
  const shards = starShards[star - 1];
  return [
    ...(shards ? [[ASSET.item, ITEM.starShard, shards] satisfies Asset] : []),
    ...(bright ? [[ASSET.stoneExp, DUST.bright, bright] satisfies Asset] : []),
    ...(fine ? [[ASSET.stoneExp, DUST.fine, fine] satisfies Asset] : []),
  ];
}

/**
 * Recommendations for a role, in two versions: the set for four and the set for two stones, then the attributes for
 * each version.
 */
type Advice = [first: [number, number], second: [number, number], look: PKey[], orFor: PKey[]];
const { addDamage, addPhyDefence, addHp, critical, speed, combo, bounce, hematophagia, power } = PKey;
const advice: Record<Role, Advice> = {
  tank: [
    [IRON, WOOD],
    [WOOD, IRON],
    [addPhyDefence, addHp, bounce],
    [addHp, addPhyDefence, hematophagia],
  ],
  warrior: [
    [FLAME, MOON],
    [MOON, FLAME],
    [addDamage, critical, combo],
    [addDamage, hematophagia, addHp],
  ],
  assassin: [
    [WIND, STAR],
    [FLAME, WIND],
    [speed, critical, addDamage],
    [addDamage, speed, combo],
  ],
  archer: [
    [FLAME, WIND],
    [STAR, FLAME],
    [addDamage, speed, combo],
    [critical, addDamage, power],
  ],
  mage: [
    [STAR, FLAME],
    [FLAME, STAR],
    [power, addDamage, critical],
    [addDamage, power, speed],
  ],
  healer: [
    [WOOD, STAR],
    [IRON, WIND],
    [addHp, power, speed],
    [addPhyDefence, speed, addHp],
  ],
};

/** A stone of this set and star rank, with a random place. */
export const someStone = (suit: number, star: number): Asset => [
  ASSET.stoneRanT,
  randomStoneId(suit, star),
  1,
];

/** How many further attributes a stone has at least, by its star. */
export const subsByStar = [0, 1, 2, 2, 3, 4];

/** Six stones of one set, the first ones that a player gets. */
export const firstStones = range(1, PLACES).map((place): Asset => [ASSET.stone, stoneId(WOOD, place, 1), 1]);

export default {
  Stone: range(1, suits.length).flatMap((suit) =>
    range(1, PLACES).flatMap((place) => range(1, STONE_STARS).map((star) => stone(suit, place, star))),
  ),
  StoneSuit: suits.map(({ two }, at) => ({
    id: at + 1,
    name: TEXTS + 1 + at,
    picId: `suit_${at + 1}`,
    suitAttr2Show: TEXTS + 21 + at,
    suitAttr4Show: TEXTS + 41 + at,
    suitAttr2: attribute(two),
    skill: skillId(SKILL_OWNERS + at + 1, SKILL_SLOT),
  })),
  StoneLevel: range(0, LEVELS - 1).map((stoneLevel) => ({
    stoneLevel,
    expCost: range(1, STONE_STARS).map((star) => levelCost(star, stoneLevel)),
  })),
  StoneCoefficient: [
    {
      id: 1,
      levelCoefficient: range(0, LEVELS).map((level) => 1 + 0.045 * level),
      starCoefficient: BY_STAR,
      subAttribute: BY_STAR.map((times) =>
        subs.map((name) => attribute({ [name]: Math.ceil(first[name]! * times * SUB_SHARE) })),
      ),
      stoneOpen: 30,
      getRandomStone: [ASSET.item, ITEM.stoneShard, 1],
      getAimStone: [ASSET.item, ITEM.starShard, 10],
      attrShow: range(1, PLACES).map((place) => stoneId(FLAME, place, STONE_STARS)),
    },
  ],
  // the additional attribute for this number of stones of at least this level
  stoneAttribute: [
    { id: 1, stoneNum: 3, stoneLevel: 3, stoneAttribute: [[PKey.damage, 60]] },
    { id: 2, stoneNum: 6, stoneLevel: 5, stoneAttribute: [[PKey.maxHp, 1000]] },
    { id: 3, stoneNum: 6, stoneLevel: 10, stoneAttribute: [[PKey.phyDefence, 240]] },
    { id: 4, stoneNum: 6, stoneLevel: 15, stoneAttribute: [[PKey.damage, 600]] },
  ],
  StoneRecommend: heroes.map(({ family, role }) => {
    const [[recommendId1, recommendSecId1], [recommendId2, recommendSecId2], ...looks] = advice[role];
    const [recommendDes1, recommendDes2] = looks;
    return {
      familyId: family,
      recommendId1,
      recommendSecId1,
      recommendDes1,
      recommendId2,
      recommendSecId2,
      recommendDes2,
    };
  }),
  StoneTransform: range(LEAST_CHANGED, LEVELS).map((level) => {
    const [reward1, reward2, reward3, reward4, reward5, reward6] = range(1, STONE_STARS).map((star) =>
      changed(star, level),
    );
    return { id: level, reward1, reward2, reward3, reward4, reward5, reward6 };
  }),
  StoneAttr: attributes,
} satisfies Content;
