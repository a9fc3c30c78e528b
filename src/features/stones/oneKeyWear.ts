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

/** The stone in each place; 0 for an empty one. */
type Choice = number[];

const starOf = ({ id }: StoneRecord): number => kindOf(id)?.star ?? 0;
const empty = (): Choice => Array<number>(PLACES).fill(0);

/** The stone with the highest score; of equal ones, the first. */
function getCommendStid(
  stones: StoneRecord[],
  score: (stone: StoneRecord) => number,
): StoneRecord | undefined {
  return stones.toSorted((a, b) => score(b) - score(a))[0];
}

/** Puts `count` stones of a set on empty places, or none if there aren't enough. Returns the stones placed. */
function getWearSuitData(choice: Choice, suitId: number, count: number, free: FreeStones): StoneRecord[] {
  if (free.sizeOf(suitId) < 2) return [];
  const placed: StoneRecord[] = [];
  for (const stone of free.ofSuit(suitId).sort((a, b) => starOf(b) - starOf(a))) {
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
    return { suitId, stars: placed.reduce((sum, stone) => sum + starOf(stone), 0) };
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
  const choice = empty();
  for (let place = 1; place <= PLACES; place++) {
    const stone = getCommendStid(free.ofPlace(place), ({ lv }) => lv);
    if (stone && stone.lv > 0) choice[place - 1] = stone.stid;
  }

  const held = (suitId: number): number =>
    choice.filter((stid) => kindOf(free.get(stid)?.id ?? 0)?.suitId === suitId).length;
  for (const count of [4, 2]) {
    const others = getStoneSuitSort(count, free).filter((suitId) => !recommended.includes(suitId));
    for (const suitId of [...recommended, ...others])
      if (held(suitId) < 4) getWearSuitData(choice, suitId, count, free);
  }

  return choice.map((stid, at) => stid || (getCommendStid(free.ofPlace(at + 1), starOf)?.stid ?? 0));
}
