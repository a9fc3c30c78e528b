import { kindOf } from './rules/stoneCosts';
import { suitRows } from './stoneTables';
import { PLACES, type StoneRecord } from './StoneDefine';

/** The free stones to choose from, in the order in which the player got them. */
export interface FreeStones {
  ofPlace(place: number): StoneRecord[];
  ofSuit(suitId: number): StoneRecord[];
  /** Number of stones of a set, including those that heroes wear. */
  sizeOf(suitId: number): number;
  get(stid: number): StoneRecord | undefined;
}

/** Number of stones that give all bonuses of a set. */
const WHOLE_SET = 4;

/** The stone in each place; 0 for an empty one. */
type Choice = number[];

const empty = (): Choice => Array<number>(PLACES).fill(0);

/** Number of places that are still empty. */
const getStidNone = (choice: Choice): number => choice.filter((stid) => !stid).length;

const isWearStid = (choice: Choice, stid: number): boolean => choice.includes(stid);

/** How good a stone is for a team: its stars. */
const getCommentSortStidScore = ({ id }: StoneRecord): number => kindOf(id)?.star ?? 0;

/** The stone with the highest score that is not in the team yet; of equal ones, the first. */
function getCommendStid(
  choice: Choice,
  stones: StoneRecord[],
  score: (stone: StoneRecord) => number,
): StoneRecord | undefined {
  return stones.filter(({ stid }) => !isWearStid(choice, stid)).sort((a, b) => score(b) - score(a))[0];
}

/** Chooses the stones that the player has improved: for each place, the one with the highest level. */
function getWearHightStone(free: FreeStones): Choice {
  const choice = empty();
  for (let place = 1; place <= PLACES; place++) {
    const stone = getCommendStid(choice, free.ofPlace(place), ({ lv }) => lv);
    if (stone && stone.lv > 0) choice[place - 1] = stone.stid;
  }
  return choice;
}

/** Whether the team can use more stones of a set; four already give all its bonuses. */
function isWearSuit(choice: Choice, suitId: number, free: FreeStones): boolean {
  return choice.filter((stid) => kindOf(free.get(stid)?.id ?? 0)?.suitId === suitId).length < WHOLE_SET;
}

/** Puts `count` stones of a set on empty places, or none if there aren't enough. Returns the stones placed. */
function getWearSuitData(choice: Choice, suitId: number, count: number, free: FreeStones): StoneRecord[] {
  if (free.sizeOf(suitId) < 2) return [];
  const placed: StoneRecord[] = [];
  for (const stone of free
    .ofSuit(suitId)
    .sort((a, b) => getCommentSortStidScore(b) - getCommentSortStidScore(a))) {
    const at = kindOf(stone.id)!.type - 1;
    if (choice[at]) continue;
    choice[at] = stone.stid;
    if (placed.push(stone) === count) return placed;
  }
  for (const { stid } of placed) choice[choice.indexOf(stid)] = 0;
  return [];
}

/** The sets with enough stones for `count` places, those with the most stars first. */
function getStoneSuitSort(count: number, free: FreeStones): number[] {
  const suits = [...suitRows().keys()].map((suitId) => {
    const placed = getWearSuitData(empty(), suitId, count, free);
    return { suitId, stars: placed.reduce((sum, stone) => sum + getCommentSortStidScore(stone), 0) };
  });
  return suits
    .filter(({ stars }) => stars > 0)
    .sort((a, b) => b.stars - a.stars)
    .map(({ suitId }) => suitId);
}

/**
 * Chooses the best team from the free stones: first stones that already have levels, then complete sets, starting with
 * the recommended ones, and finally the stones with the most stars.
 */
export function chooseTeam(free: FreeStones, recommended: readonly number[]): Choice {
  const choice = getWearHightStone(free);
  for (const count of [WHOLE_SET, 2]) {
    if (getStidNone(choice) < count) continue;
    const others = getStoneSuitSort(count, free).filter((suitId) => !recommended.includes(suitId));
    for (const suitId of [...recommended, ...others])
      if (isWearSuit(choice, suitId, free)) getWearSuitData(choice, suitId, count, free);
  }
  return choice.map(
    (stid, at) => stid || (getCommendStid(choice, free.ofPlace(at + 1), getCommentSortStidScore)?.stid ?? 0),
  );
}
