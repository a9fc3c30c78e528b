import { ASSET } from '../../src/base/ASSET';
import type { Asset, EquipRow } from '../../src/base/tables';
import { short } from '../../tools/economy/formulas';
import { type Content, range } from '../content';
import { noteId } from './college';
import { coins } from './items';

/* The heroes' equipment: ten tiers of four pieces. Three equal pieces can be forged into one of the next tier. */

const TIERS = 10;
const FOR_THE_NEXT = 3;
const TEXTS = 7111000;

/** For each kind of equipment, its share of the stats that a full set of the tier gives. */
const PLACES = [
  { type: 1, damage: 0.3, phyDefence: 0.3, maxHp: 0 }, // hat
  { type: 2, damage: 0.7, phyDefence: 0, maxHp: 0.25 }, // weapon
  { type: 3, damage: 0, phyDefence: 0.3, maxHp: 0.3 }, // shoes
  { type: 4, damage: 0, phyDefence: 0.4, maxHp: 0.45 }, // clothes
];
/** The stats of a full set, by tier. */
const SET = {
  damage: [19, 55, 110, 180, 310, 480, 710, 910, 1100, 1400],
  phyDefence: [11, 31, 62, 100, 180, 280, 410, 520, 650, 790],
  maxHp: [130, 370, 720, 1200, 2000, 3200, 4700, 6100, 7600, 9300],
};
/** The coins for forging a piece of the next tier. */
const COST = [5000, 14000, 35000, 90000, 240000, 620000, 1600000, 4200000, 11000000];

/** Two tiers share a colour; the second one has a star. */
const colour = (tier: number) => 2 + Math.floor((tier - 1) / 2);
const starOf = (tier: number) => (tier - 1) % 2;

export const equipId = (type: number, tier: number) => type * 100 + tier;

const row = (type: number, tier: number): EquipRow => {
  const id = equipId(type, tier);
  const isLast = tier === TIERS;
  return {
    type,
    id,
    color: colour(tier),
    picId: `equip_${id}`,
    name: TEXTS + id,
    descript: TEXTS + 500 + type,
    star: starOf(tier),
    attr: id,
    level: tier,
    upgradeId: isLast ? 0 : id + 1,
    upgradeNum: isLast ? 0 : FOR_THE_NEXT,
    upgradeCost: isLast ? [] : [coins(COST[tier - 1])],
    sell: [coins(short((COST[tier - 2] ?? 2000) / 5))],
    transform: [[ASSET.equipNote, noteId(type), tier]],
  };
};

const each = <T>(make: (place: (typeof PLACES)[number], tier: number) => T) =>
  PLACES.flatMap((place) => range(1, TIERS).map((tier) => make(place, tier)));

/** One piece of each kind, as a reward of the campaign. */
export const pieces = (tier: number): Asset[] =>
  PLACES.map(({ type }) => [ASSET.equip, equipId(type, tier), 1]);

export default {
  Equip: each(({ type }, tier) => row(type, tier)),
  EquipAttr: each(({ type, damage, phyDefence, maxHp }, tier) => ({
    id: equipId(type, tier),
    damage: Math.round(SET.damage[tier - 1] * damage),
    phyDefence: Math.round(SET.phyDefence[tier - 1] * phyDefence),
    maxHp: Math.round(SET.maxHp[tier - 1] * maxHp),
  })),
} satisfies Content;
