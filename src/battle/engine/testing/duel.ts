import { BattleStyle } from '../defs/DuelEnums';
import type { PseudoRandom } from '../defs/PseudoRandom';
import { createBattle } from '../formulas/DuelStart';
import type { ReadyBattle } from '../formulas/DuelStart';
import type { DuelHeroData } from '../unit/DuelHeroData';
import type { DuelControl } from '../control/DuelControl';
import { Family } from './content';
import { report, side } from './reports';
import type { LineUpHero } from './reports';

/** A unit of grade 1, whose properties stay as given: 1000 hp, hits for 100, never dodges, crits or blocks. */
export interface Fighter {
  stats?: LineUpHero['properties'];
  skills?: number[];
  at?: [x: number, y: number];
  family?: number;
  grade?: number;
}

const plain = { maxHp: 1000, damage: 100, phyDefence: 0, critical: 0, dodge: 0, block: 0, criticalHurt: 0 };

export interface SmallBattle extends ReadyBattle {
  atk: DuelHeroData[];
  def: DuelHeroData[];
}

/** A battle of a few hand-made units, before its start; operations of its engine can be called one by one. */
export function smallBattle(
  atk: Fighter[],
  def: Fighter[],
  { type = BattleStyle.defalut, assists = [] as Fighter[] } = {},
): SmallBattle {
  const atkSide = side(
    atk.map((fighter) => lineUp(fighter, -30)),
    assists.map((fighter) => lineUp(fighter, -30)),
  );
  const battle = createBattle(report(1, atkSide, side(def.map((fighter) => lineUp(fighter, 30))), type));
  const duel = battle.duel;
  duel._isStartDuel = true;
  [duel._atkDuelHeroGroup, duel._defDuelHeroGroup] = battle.groups;
  return { ...battle, atk: duel._atkDuelHeroAry, def: duel._defDuelHeroAry };
}

function lineUp(
  { stats, skills = [-1], at, family = Family.guard, grade = 1 }: Fighter,
  x: number,
): LineUpHero {
  const [unitX, unitY] = at ?? [x, 0];
  return { family, skills, properties: { ...plain, ...stats }, units: [[grade, unitX, unitY]] };
}

/** Makes the next random draws return `draws`, and all later ones 99. Returns the list of rules that draw. */
export function scriptDraws(duel: DuelControl, ...draws: number[]): string[] {
  const places: string[] = [];
  duel._pseudoRandom = { next: () => draws.shift() ?? 99 } as PseudoRandom;
  duel._trace = (_draw, place) => places.push(place);
  return places;
}
