import { heroes } from '../../content/cast';
import { useTables } from '../../server/battle/battles';
import { BattleStyle, DuelType } from '../../src/battle/engine/defs/DuelEnums';
import { getHeroSortPosAry, getPosByDueldx } from '../../src/battle/engine/defs/DuelPositions';
import type { DuelReport, DuelSide, DuelUnitEntry } from '../../src/battle/engine/defs/DuelReport';
import type { Point } from '../../src/battle/engine/defs/rows';
import { createBattle, DuelStart } from '../../src/battle/engine/formulas/DuelStart';
import { HeroUtil } from '../../src/battle/engine/formulas/HeroUtil';
import { loadContent } from '../content/loadContent';
import type { BenchRow } from './BenchRow';

/** The number of different battles in each round. */
const BATTLES = 200;
const ROUNDS = 12;
/** A level and stars at which heroes have all their skills. */
const [LEVEL, STAR] = [62, 50];

/** Returns the ids of heroes. They change with the seed, so that every skill is used in some battle. */
function pick(seed: number, size: number): number[] {
  return Array.from({ length: size }, (_, i) => heroes[(seed + 7 * i) % heroes.length].family);
}

function side(families: number[], isPvp: boolean, battleInfomation: DuelUnitEntry[]): DuelSide {
  const team = families.map((id) => ({ id, lv: LEVEL, star: STAR }));
  return {
    heroProperty: Object.fromEntries(team.map((hero, i) => [i + 1, HeroUtil.makeHeroProperty(hero)])),
    heroData: Object.fromEntries(
      team.map((hero, i) => [i + 1, { family: hero.id, skill: HeroUtil.getHeroSkillAry(hero, isPvp) }]),
    ),
    battleInfomation,
  };
}

/** One side of a battle: three families, each with units of these grades. */
function pveSide(seed: number, type: DuelType, grades: readonly number[]): DuelSide {
  const families = getHeroSortPosAry(pick(seed, 3));
  const unit = (family: number, grade: number, index: number): DuelUnitEntry => {
    const heroId = family * 1000 + grade;
    return [heroId, getPosByDueldx(families, heroId, index, type) as Point, 0, families.indexOf(family) + 1];
  };
  return side(
    families,
    false,
    families.flatMap((family) => grades.map((grade, index) => unit(family, grade, index))),
  );
}

function pvpSide(families: number[]): DuelSide {
  return side(
    families,
    true,
    families.map((family, i) => [family * 1000 + 5, [0, 0], 0, i + 1]),
  );
}

export function pveReport(seed: number, grades: readonly number[] = [3, 4]): DuelReport {
  const atkData = pveSide(seed, DuelType.atkDuel, grades);
  const defData = pveSide(seed + 3, DuelType.defDuel, grades);
  return { battleType: BattleStyle.defalut, randomSeed: [seed], atkData, defData };
}

/** A turn-based battle of heroes who have all their skills. */
export const turnReport = (seed: number, attackers: number[], defenders: number[]): DuelReport => ({
  battleType: BattleStyle.arena,
  randomSeed: [seed],
  atkData: pvpSide(attackers),
  defData: pvpSide(defenders),
});

export const pvpReport = (seed: number): DuelReport => turnReport(seed, pick(seed, 6), pick(seed + 3, 6));

/** Battles per second in the fastest round; the slower ones were disturbed by other processes. */
function measure(reports: DuelReport[]): number {
  let best = Infinity;
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    for (const report of reports) new DuelStart().duelStart(report);
    best = Math.min(best, performance.now() - start);
  }
  return (1000 * reports.length) / best;
}

/** The average number of ticks in a PvE battle, or of actions in a PvP battle. */
function measureLength(reports: DuelReport[]): number {
  let steps = 0;
  for (const report of reports) {
    const { duel, start } = createBattle(report);
    for (const unit of [...duel._atkDuelHeroAry, ...duel._defDuelHeroAry]) {
      const act = unit.playSkill.bind(unit); // only PvP comes here, and only PvE counts ticks
      unit.playSkill = () => {
        steps++;
        act();
      };
    }
    start(true);
    steps += duel._timeIndex;
    duel.removeControlData();
  }
  return steps / reports.length;
}

function measureKind(name: string, step: string, reports: DuelReport[], goal?: number): BenchRow[] {
  const speed = measure(reports);
  const length = measureLength(reports);
  return [
    { name, value: speed, unit: '/s', goal, note: `each takes ${Math.round(length)} ${step} on average` },
    { name: `${step} of these battles`, value: speed * length, unit: '/s' },
  ];
}

export function battles(): BenchRow[] {
  useTables(loadContent());
  const seeds = Array.from({ length: BATTLES }, (_, i) => i + 1);
  return [
    ...measureKind(
      'PvE battles, six against six',
      'ticks',
      seeds.map((seed) => pveReport(seed)),
      1000,
    ),
    ...measureKind('PvP battles, six against six', 'turns', seeds.map(pvpReport)),
  ];
}
