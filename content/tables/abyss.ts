import { ASSET } from '../../src/base/ASSET';
import type { AbyssChapter1Row, AbyssReward1Row, Asset, BattleEntry, PassId } from '../../src/base/tables';
import { type Content, range } from '../content';
import campaign, { passIds } from './campaign';
import { diamonds, ITEM, TICKET } from './item';

/*
 * The abyss: chapters of seven passes beside the campaign. Who waits there is borrowed from the campaign's later passes,
 * on boards of others: what is new is the mix, and that each pass comes back three times, harder.
 */

const CHAPTERS = 8;
const PASSES = 7;
const TYPES = [1, 2, 3, 4];
/** The easiest difficulty keeps pace with this chapter of the campaign, and opens with its end. */
const FIRST_CAMPAIGN_CHAPTER = 3;
/** How many passes of the campaign each difficulty is ahead. */
const AHEAD = [0, 18, 36, 54];
const TEXTS = 7131000;

const lowId = (chapter: number, place: number): PassId => chapter * 100 + place;
const passId = (type: number, chapter: number, place: number): PassId =>
  type * 1_000_000 + lowId(chapter, place);
const chaptersOf = (type: number): number[] => range(type === 1 ? 1 : 2, CHAPTERS);
const places = range(1, PASSES);

const entries = new Map(campaign.MLineBattle.flatMap(({ j }) => j.map((entry) => [entry.p, entry])));
const entryAt = (step: number): BattleEntry => entries.get(passIds[Math.min(step, passIds.length - 1)]!)!;

function battle(type: number, chapter: number, place: number): BattleEntry {
  const step = (chapter + FIRST_CAMPAIGN_CHAPTER - 1) * 9 + place + AHEAD[type - 1]!;
  const foes = entryAt(step);
  // The board of another pass: nobody has seen these enemies on it.
  const board = entryAt(((step * 7 + 3) % (passIds.length - 20)) + 10);
  return { ...foes, p: passId(type, chapter, place), r: 7, h2: board.h2, i2: board.i2, ae: board.ae };
}

/** Its third and its last pass are held by bosses. */
function rewardOf(type: number, place: number): Asset[] {
  const own: Asset[] = [
    [ASSET.item, ITEM.whetstone, 3 + type],
    [ASSET.item, ITEM.stoneShard, 1 + type],
    diamonds(5 * type),
  ];
  if (place === 3) return [...own, [ASSET.zhs, TICKET.normal, 1]];
  return place === PASSES ? [...own, [ASSET.zhs, TICKET.legend, 1]] : own;
}

function condition(type: number, chapter: number, place: number): AbyssReward1Row {
  const before = place > 1 ? passId(type, chapter, place - 1) : passId(type, chapter - 1, PASSES);
  const isFirst = place === 1 && chapter === chaptersOf(type)[0];
  return {
    id: passId(type, chapter, place),
    roleLevel: 0,
    preHard: type === 1 ? lowId(chapter + FIRST_CAMPAIGN_CHAPTER - 1, 9) : passId(type - 1, chapter, place),
    prePass: isFirst ? 0 : before,
    passReward: rewardOf(type, place),
  };
}

/** It follows the road of the campaign's maps, from the place where the difficulties leave it free. */
const [{ position_array: places9, roadDot }] = campaign.MLineChapter as [
  (typeof campaign.MLineChapter)[number],
];
const SKIPPED = places9.length - PASSES;
const DOTS_BETWEEN = roadDot.length / (places9.length - 1);

const chapterRow = (type: number, chapter: number): AbyssChapter1Row => ({
  id: type * 10_000 + chapter,
  missionArray: places.map((place) => passId(type, chapter, place)),
  positionArray: places9.slice(SKIPPED),
  roadDot: roadDot.slice(SKIPPED * DOTS_BETWEEN),
  bg: `abyss_${((chapter - 1) % 4) + 1}`,
  name: TEXTS + chapter * 10,
  dec: TEXTS + chapter * 10 + 1,
});

const tables = TYPES.map((type) => ({
  chapters: chaptersOf(type).map((chapter) => chapterRow(type, chapter)),
  rewards: chaptersOf(type).flatMap((chapter) => places.map((place) => condition(type, chapter, place))),
  battles: chaptersOf(type).map((chapter) => ({
    a: type * 10_000 + chapter,
    j: places.map((place) => battle(type, chapter, place)),
  })),
}));
const [simple, ordinary, difficult, hell] = tables as [Table, Table, Table, Table];
type Table = (typeof tables)[number];

export default {
  AbyssChapter1: simple.chapters,
  AbyssChapter2: ordinary.chapters,
  AbyssChapter3: difficult.chapters,
  AbyssChapter4: hell.chapters,
  AbyssReward1: simple.rewards,
  AbyssReward2: ordinary.rewards,
  AbyssReward3: difficult.rewards,
  AbyssReward4: hell.rewards,
  AbyssBattle1: simple.battles,
  AbyssBattle2: ordinary.battles,
  AbyssBattle3: difficult.battles,
  AbyssBattle4: hell.battles,
} satisfies Content;
