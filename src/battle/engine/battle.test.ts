import { beforeAll, describe, expect, it } from 'vitest';
import { BattleResult } from './defs/DuelEnums';
import type { DuelReport } from './defs/DuelReport';
import { DuelStart } from './formulas/DuelStart';
import type { DuelSummary } from './formulas/DuelStart';
import { Family, Skill, testContent } from './testing/content';
import { playLate } from './testing/LateView';
import { report, side, sixAgainstSix } from './testing/reports';
import { loadContent } from './testing/tables';
import { fight } from './testing/trace';

beforeAll(() => loadContent(testContent));

describe('a PvE battle', () => {
  it('comes out the same headless and on a screen that answers late, draw for draw', () => {
    for (let seed = 1; seed <= 40; seed++) {
      const battle = sixAgainstSix(seed);
      const headless = fight(battle);
      expect(headless.trace.length, `seed ${seed}`).toBeGreaterThan(50);
      const shown: string[] = [];
      const result = playLate(battle, seed, (...draw) => shown.push(draw.join(' ')));
      expect(shown, `seed ${seed}`).toEqual(headless.trace);
      expect(result, `seed ${seed}`).toBe(headless.summary.winner);
    }
  });
});
