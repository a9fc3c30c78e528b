import { PKey } from '../../src/base/PKey';
import type { Asset } from '../../src/base/tables';
import { short } from '../../tools/economy/formulas';
import { legends } from '../cast';
import { attributeList, type Content, range } from '../content';
import { coins, ITEM } from './items';
import { ASSET } from '../../src/base/ASSET';

/*
 * Weapons: each belongs to one legendary hero. Players improve a weapon by levels in six attributes, by grades that
 * cost other weapons of its kind, and by washing.
 */

const TEXTS = 7118000;
const NEW = 2; // the colour of the first grade

/** The highest level of each attribute, by grade. */
const TOPS = [5, 10, 15, 20, 30];
const GRADES = TOPS.length;
const PLACES = 6;
/** For each grade: other weapons of the same kind, coins, and the stars that the hero needs. */
const NEED = [0, 1, 1, 2, 2];
const COINS = [0, 100_000, 300_000, 800_000, 2_000_000];
const STARS = [40, 40, 50, 60, 80];

const { damage, phyDefence, maxHp, critical, block, addHp, criticalHurt, dodge } = PKey;
/** The attributes in the order of their levels. */
export const weaponAttributes: PKey[] = [damage, phyDefence, maxHp, critical, block, addHp];

const { attributes, attribute } = attributeList(20_000);

const own = legends.map(({ family }) => ({
  family,
  attr: attribute({ damage: 120, phyDefence: 70, maxHp: 800 }),
}));

/** The bonus of each level, by grade. It is larger for later grades, because heroes are stronger by then. */
const aLevel = range(0, GRADES - 1).map((at) => [
  attribute({ damage: 10 + at * 7 }),
  attribute({ phyDefence: 6 + at * 4 }),
  attribute({ maxHp: 70 + at * 45 }),
  attribute({ critical: 10 + at * 4 }),
  attribute({ block: 10 + at * 4 }),
  attribute({ addHp: 8 + at * 4 }),
]);

/** Washing gives one of these attributes, in one of five colours. */
const washed: [key: PKey, name: keyof typeof PKey, first: number][] = [
  [damage, 'damage', 40],
  [phyDefence, 'phyDefence', 24],
  [maxHp, 'maxHp', 280],
  [critical, 'critical', 60],
  [criticalHurt, 'criticalHurt', 120],
  [dodge, 'dodge', 50],
];
const COLOURS = 5;
const rate = (times: number) =>
  range(1, COLOURS).map((colour) =>
    washed.map(([, name, first]) => attribute({ [name]: Math.round(first * times * (0.4 + 0.6 * colour)) })),
  );
const commonAtt = rate(1);
const PersonallAtt = rate(2);

/** The price rises after this many levels. */
const LEVELS_A_PRICE = 4;
const price = (at: number): Asset[] => [
  [ASSET.item, ITEM.whetstone, short(3 * 1.25 ** at)],
  coins(short(7000 * 1.35 ** at)),
];
const MOST = TOPS.at(-1)! * PLACES;

export const PIECES = 30;

export default {
  Weapon: own.map(({ family, attr }, at) => ({
    id: family,
    name: TEXTS + family,
    color: NEW,
    hero: family,
    get: [],
    attr,
    personallyAttribute: washed[at % washed.length][0],
  })),
  WeaponGrade: range(1, GRADES).map((gradeId) => ({
    gradeId,
    gradeAttribute: attribute({
      damage: 150 * (gradeId - 1),
      phyDefence: 90 * (gradeId - 1),
      maxHp: 1000 * (gradeId - 1),
    }),
    needWeapon: NEED[gradeId - 1],
    needCoin: COINS[gradeId - 1],
    hero: STARS[gradeId - 1],
  })),
  WeaponStrengthen: range(1, GRADES).map((id) => ({
    id,
    gradeId: id,
    weaponLvLimit: TOPS[id - 1],
    gradeAttribute: aLevel[id - 1],
  })),
  WeaponExpend: range(1, Math.ceil((MOST - PLACES) / LEVELS_A_PRICE)).map((at) => ({
    weaponLvSum: PLACES + at * LEVELS_A_PRICE,
    expend: price(Math.min(at - 1, 19)),
  })),
  WeaponRate: { commonAtt, PersonallAtt, attribute: washed.map(([key]) => key) },
  weaponPiece: own.map(({ family }) => ({
    sub_id: family,
    item_name: TEXTS + 100 + family,
    item_des: TEXTS + 200,
    quality: 6,
    image: `sq_s_${family}`,
    weaponId: family,
    upgradeNum: PIECES,
  })),
  WeaponAttr: attributes,
} satisfies Content;
