/*
 * Builds battle reports from short descriptions of heroes. `side` turns heroes into the keyed
 * records and unit entries of one side, filling absent properties with defaults, and `report`
 * joins two sides with a seed. `sixAgainstSix` uses both to make a repeatable battle, in which one
 * generator places the units of both sides.
 */
import { BattleStyle } from '../defs/DuelEnums';
import type { DuelAssistEntry, DuelPetEntry, DuelReport, DuelSide, DuelUnitEntry } from '../defs/DuelReport';
import { PseudoRandom } from '../defs/PseudoRandom';
import { properties } from '../unit/testing';
import { Family, Skill } from './content';

type Stats = Parameters<typeof properties>[0];

/** One hero of a side's line-up and the units that fight for it. */
export interface LineUpHero {
  family: number;
  skills: number[];
  properties?: Stats;
  /** Grade digit and field position of each unit. */
  units: [grade: number, x: number, y: number][];
}

const fighter: Stats = {
  maxHp: 900,
  damage: 100,
  phyDefence: 60,
  attackSpace: 7,
  moveSpd: 12,
  attackRange: 100,
  critical: 1500,
  dodge: 800,
  block: 1000,
  criticalHurt: 5000,
  speed: 100,
};

/** A property array; missing values are those of an average fighter. */
function fighterProperties(fields: Stats = {}): number[] {
  const stats = { ...fighter, ...fields };
  // Hp starts at the final max hp, so `{ maxHp: 700 }` also gives 700 hp; an `hp` in `fields`
  // comes later and wins.
  return properties({ hp: stats.maxHp, ...stats });
}

/** A side of a report; line-up hero n has the key n + 1. */
export function side(heroes: LineUpHero[], assists: LineUpHero[] = [], pets: DuelPetEntry[] = []): DuelSide {
  // Assists follow the heroes, so after three heroes the first assist has key 4.
  const all = [...heroes, ...assists];
  const keyed = <T>(make: (hero: LineUpHero) => T): Record<string, T> =>
    Object.fromEntries(all.map((hero, i) => [i + 1, make(hero)]));
  // Units find their hero's key with `indexOf`, which compares objects: passing the same object
  // twice would give all its units the first key. Family 101 with grade 2 becomes unit 101002.
  return {
    heroProperty: keyed((hero) => fighterProperties(hero.properties)),
    heroData: keyed((hero) => ({ family: hero.family, skill: hero.skills })),
    battleInfomation: heroes.flatMap((hero) =>
      hero.units.map(([grade, x, y]): DuelUnitEntry => [
        hero.family * 1000 + grade,
        [x, y],
        0,
        all.indexOf(hero) + 1,
      ]),
    ),
    assistInfomation: assists.flatMap((hero) =>
      hero.units.map(([grade]): DuelAssistEntry => [hero.family * 1000 + grade, 0, 0, all.indexOf(hero) + 1]),
    ),
    petData: Object.fromEntries(pets.map((pet, i) => [i + 1, pet])),
  };
}

export function report(
  seed: number,
  atkData: DuelSide,
  defData: DuelSide,
  battleType: BattleStyle = BattleStyle.defalut,
): DuelReport {
  return { battleType, randomSeed: [seed], atkData, defData };
}

/** A campaign battle of six against six with every kind of fighter of the test content. */
export function sixAgainstSix(seed: number): DuelReport {
  const random = new PseudoRandom(seed, 0, 100);
  // The attacker's draws come first and the defender's continue from there, so the two sides
  // differ.
  return report(seed, mixedSide(random, -1), mixedSide(random, 1));
}

function mixedSide(random: PseudoRandom, direction: number): DuelSide {
  // With direction -1 and column 60, a draw of 30 gives x -90. The first unit's y runs down from
  // 120, the second's up from 240.
  const spots = (column: number): [number, number, number][] => [
    [2 + (random.next() % 4), direction * (column + random.next()), 120 - random.next() * 4],
    [4 + (random.next() % 2), direction * (column + random.next()), 240 + random.next() * 4],
  ];
  // Drawn before any spot, because `spots` draws only when called below. All three families share
  // the value.
  const damage = 180 + (random.next() % 60);
  return side([
    {
      family: Family.guard,
      skills: [Skill.smite, Skill.strikeBack, Skill.lastBlow],
      properties: { damage, maxHp: 1600 },
      units: spots(60),
    },
    {
      family: Family.blade,
      skills: [Skill.stun, Skill.summon, Skill.splash],
      properties: { damage },
      units: spots(130),
    },
    {
      family: Family.archer,
      skills: [Skill.volley, Skill.heal, -1],
      properties: { damage, attackRange: 320, maxHp: 700 },
      units: spots(230),
    },
  ]);
}
