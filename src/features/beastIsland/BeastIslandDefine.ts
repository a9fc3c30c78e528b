export { SearchState } from './rules/searches';

/** So many floors stand side by side on the main screen. */
export const MainCengCnt = 5;

/** Whose victory over a floor is remembered. */
export enum RankType {
  /** The first one's. */
  early = 0,
  /** The weakest one's. */
  power = 1,
}

/** Bits: why a hero cannot go on a search. */
export enum SearchErr {
  None = 0,
  /** He is on another one. */
  Ing = 1,
}
