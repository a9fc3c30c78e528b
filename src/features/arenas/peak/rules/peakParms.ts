import { Ref } from '../../../../base/Ref';
import { RefData } from '../../../../base/RefData';
import type { Asset, TopArenaConfigRow } from '../../../../base/tables';

/** Rows of the arena's parameters. */
const FIGHT_COST = 1;
const FREE_FIGHTS = 2;
const DRAW_COST = 3;
const PLACE_SCORES = 5;
const FREE_DRAWS = 16;

/** Of a team. */
export const PLACES = 8;
/** Each player fights with so many. */
export const TEAMS = 3;

export const peakRows = (): ReadonlyMap<number, TopArenaConfigRow> | undefined =>
  RefData.getRefDic(Ref.topArenaConfig, 'Id');
const parm = <T>(row: number): T | undefined => RefData.parmOf(Ref.topArenaConfig, row, 'Id');

/** Free ones a day, and what each of the others costs. */
export const freeFights = (): number => parm<number>(FREE_FIGHTS) ?? 0;
export const fightCost = (): Asset | undefined => parm<Asset[]>(FIGHT_COST)?.[0];
/** The same for new lists of rivals. */
export const freeDraws = (): number => parm<number>(FREE_DRAWS) ?? 0;
export const drawCost = (): Asset | undefined => parm<Asset[]>(DRAW_COST)?.[0];

/** The best scores of a season that open the last places of all teams. */
const placeScores = (): readonly number[] => parm<number[]>(PLACE_SCORES) ?? [];

/** By place, the score that opens it: 0 for those that are always open, nothing for those that never are. */
export function placeNeeds(): (number | undefined)[] {
  const scores = placeScores();
  return Array.from({ length: PLACES }, (_, i) => (i < scores.length ? 0 : scores[i - scores.length]));
}

/** How many places of each team are open. */
export const openPlaces = (topScore: number): number =>
  placeNeeds().filter((need) => need !== undefined && need <= topScore).length;
