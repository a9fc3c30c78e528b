import { beforeAll, describe, expect, test } from 'vitest';
import { BattleResult, BattleStyle, DuelType } from '../../src/battle/engine/defs/DuelEnums';
import type { DuelSide } from '../../src/battle/engine/defs/DuelReport';
import { getPosBySxIdx } from '../../src/battle/engine/defs/DuelDefine';
import { HeroUtil } from '../../src/battle/engine/formulas/HeroUtil';
import { loadContent } from '../../tools/content/loadContent';
import { decideBattle, useTables } from './battles';

const FAMILIES = [9, 1, 13];

/** Three heroes of the game's own, each with two units on the field. */
function side(type: DuelType, level: number, star: number): DuelSide {
  const heroes = FAMILIES.map((family) => ({ id: family, lv: level, star }));
  const keyed = <T>(make: (hero: (typeof heroes)[0]) => T) =>
    Object.fromEntries(heroes.map((hero) => [hero.id, make(hero)]));
  return {
    heroProperty: keyed((hero) => HeroUtil.makeHeroProperty(hero as never)),
    heroData: keyed((hero) => ({ family: hero.id, skill: HeroUtil.getHeroSkillAry(hero as never, false) })),
    battleInfomation: heroes.flatMap(({ id }) =>
      [0, 1].map(
        (index) => [id * 1000 + 3, getPosBySxIdx(FAMILIES, id * 1000 + 3, index, type), 0, id] as never,
      ),
    ),
  };
}

describe('decideBattle', () => {
  beforeAll(() => useTables(loadContent()));

  test('gives the same result each time, and lets the stronger side win', () => {
    const report = {
      battleType: BattleStyle.defalut,
      randomSeed: [4711],
      atkData: side(DuelType.atkDuel, 40, 6),
      defData: side(DuelType.defDuel, 5, 2),
    };
    const battle = decideBattle(report);
    expect(battle.result.winner).toBe(BattleResult.Win);
    expect(battle.result.atkLiveNum).toBeGreaterThan(0);
    expect(battle.result.defLiveNum).toBe(0);
    expect(decideBattle(JSON.parse(JSON.stringify(report))).result).toEqual(battle.result);
    const swapped = {
      ...report,
      atkData: side(DuelType.atkDuel, 5, 2),
      defData: side(DuelType.defDuel, 40, 6),
    };
    expect(decideBattle(swapped).result.winner).toBe(BattleResult.Lose);
  });
});
