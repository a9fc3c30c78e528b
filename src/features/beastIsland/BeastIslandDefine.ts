export { SearchState } from './rules/searches';

/** Number of floors shown side by side on the main screen. */
export const MainCengCnt = 5;

/** Which victories over a floor are recorded. */
export enum RankType {
  /** The first victory. */
  early = 0,
  /** The victory with the least power. */
  power = 1,
}

/** Bit flags: why a hero cannot join a search. */
export enum SearchErr {
  None = 0,
  /** The hero already takes part in another search. */
  Ing = 1,
}
