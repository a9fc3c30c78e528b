import { shuffle } from '../../../framework/common/shuffle';
import { TRAY_PLACES, TRIPLE } from './DefineSheep';

/** A place of a board that a tile lies on. */
export interface Place {
  /** Only tiles of one group are of a kind. */
  readonly group: number;
  /** The places, by number, that must be free before this tile can be taken. */
  readonly under: readonly number[];
}

export interface Deal {
  /** By group: three places each that get the same kind, in a random order. */
  triples: number[][][];
  /** In this order all tiles can be taken, and the tray never fills up. */
  way: number[];
}

/** How often a new kind is begun while another one could go on: the oftener, the fuller the tray becomes on the way. */
const DARING = [0.9, 0.4, 0];

/**
 * Chooses which tiles are of a kind, so that there is a way through the board: it takes the board apart in a random legal
 * order and gives each tile to three that have begun, or lets it begin three new ones while the tray has room. Null when more groups are mixed than the tray can hold.
 */
export function dealTriples(places: readonly Place[]): Deal | null {
  for (const daring of DARING) {
    const deal = tryDeal(places, daring);
    if (deal) return deal;
  }
  return null;
}

const isPair = (triple: readonly number[]): boolean => triple.length === TRIPLE - 1;
const oneOf = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)]!;

function tryDeal(places: readonly Place[], daring: number): Deal | null {
  const above = places.map(({ under }) => under.length);
  const frees = places.map((): number[] => []);
  places.forEach(({ under }, place) => under.forEach((other) => frees[other]!.push(place)));
  const free = above.flatMap((count, place) => (count === 0 ? [place] : []));

  const open: number[][][] = [];
  const triples: number[][][] = [];
  for (const { group } of places) [open[group], triples[group]] = [[], []];
  const way: number[] = [];
  let held = 0;

  while (free.length > 0) {
    // The last place stays for the tile that completes three: before it is all that is left, there must be two of a kind.
    const room = TRAY_PLACES - 1 - held;
    const hasPair = open.some((begun) => begun.some(isPair));
    const mayBegin = room > 1 || (room === 1 && hasPair);
    const fitting = (place: number): number[][] => {
      const begun = open[places[place]!.group]!;
      return room === 0 ? begun.filter(isPair) : begun;
    };
    const candidates = mayBegin ? free : free.filter((place) => fitting(place).length > 0);
    if (candidates.length === 0) return null;
    const place = oneOf(candidates);
    free.splice(free.indexOf(place), 1);
    way.push(place);

    const { group } = places[place]!;
    const begun = open[group]!;
    const begins = mayBegin && (begun.length === 0 || Math.random() < daring);
    const triple = begins ? [] : oneOf(fitting(place));
    triple.push(place);
    held++;
    if (begins) begun.push(triple);
    if (triple.length === TRIPLE) {
      begun.splice(begun.indexOf(triple), 1);
      triples[group]!.push(triple);
      held -= TRIPLE;
    }
    for (const other of frees[place]!) if (--above[other]! === 0) free.push(other);
  }
  if (way.length < places.length) return null;
  // What has begun late makes threes with the rest. Only what is no multiple of three at all can't be cleared.
  return { triples: triples.map((done, group) => [...shuffle(done), ...(open[group] ?? [])]), way };
}
