import { ASSET } from '../../src/base/ASSET';
import { BubbleCondition } from '../../src/base/BubbleCondition';
import { PKey } from '../../src/base/PKey';
import type { PillsRow, PropertyPair } from '../../src/base/tables';
import type { Content } from '../content';
import { ownWords, ownWordsOf } from '../text/pills';
import { PILL, pillAttribute } from './items';

/* Alchemy pills. Each improves a hero a little, up to a limit that depends on his pill grade. There are ten grades. */

const TEXTS = 7161000;

/** The stats that one pill adds. */
export const A_PILL = { damage: 10, phyDefence: 6, maxHp: 65 };
/** The number of pills of each kind that a hero can take, by grade. */
const PILLS = [2, 4, 6, 8, 11, 13, 16, 19, 22, 25];
/** For each grade: the required stars, the price in essence, and the chance of success in percent. */
const STARS = [50, 50, 50, 60, 60, 70, 70, 80, 80, 80];
const ESSENCE = [0, 20, 30, 40, 60, 80, 100, 120, 150, 200];
const CHANCES = [100, 100, 100, 80, 80, 70, 70, 60, 60, 50];
const KINDS = 3;

const row = (count: number, at: number): PillsRow => ({
  level: at + 1,
  needStar: STARS[at],
  // The hero must have taken all pills of the grade before.
  needItemNum: at === 0 ? 0 : KINDS * PILLS[at - 1],
  consumeItem: at === 0 ? [] : [ASSET.yh, ESSENCE[at]],
  levelAttr: [
    [PKey.damage, A_PILL.damage * count],
    [PKey.phyDefence, A_PILL.phyDefence * count],
    [PKey.maxHp, A_PILL.maxHp * count],
  ] satisfies PropertyPair[],
  successRate: CHANCES[at],
});

const says = (Condition: BubbleCondition, ...words: number[]) =>
  words.map((dialogue) => ({ Condition, dialogue: TEXTS + dialogue }));

export default {
  Pills: PILLS.map(row),
  PillsBubble: [
    ...says(BubbleCondition.hungry, 1, 2, 3),
    ...says(BubbleCondition.hasFull, 11, 12),
    ...says(BubbleCondition.raised, 21, 22),
    ...says(BubbleCondition.failed, 31, 32),
    ...says(BubbleCondition.repeated, 41, 42),
    ...Object.keys(ownWords).flatMap((family) =>
      [BubbleCondition.hungry, BubbleCondition.hasFull].map((Condition, at) => ({
        heroID: Number(family),
        Condition,
        dialogue: ownWordsOf(Number(family), at),
      })),
    ),
  ],
  medicinalPowderAttr: [
    { id: pillAttribute(PILL.damage), damage: A_PILL.damage },
    { id: pillAttribute(PILL.defence), phyDefence: A_PILL.phyDefence },
    { id: pillAttribute(PILL.health), maxHp: A_PILL.maxHp },
  ],
} satisfies Content;
