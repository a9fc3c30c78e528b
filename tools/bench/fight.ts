import { decideBattle, useTables } from '../../server/battle/battles';
import { BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import { openFight } from '../browser/openFight';
import { loadContent } from '../content/loadContent';
import { pveReport } from './battles';
import type { BenchRow } from './BenchRow';
import { scriptOf } from './scriptOf';

/** Three heroes with units of these grades give eighteen fighters on each side. */
const GRADES = [2, 2, 2, 3, 3, 4];
/** When all fighters attack, in milliseconds after the start, and the seconds to measure. */
const [FROM, SECONDS] = [4500, 8];
const FRAMES = 60;

/** Measures the script time per frame of the battle screen in the built page, including effects and numbers. */
export async function fight(): Promise<BenchRow[]> {
  useTables(loadContent());
  const battle = decideBattle({ ...pveReport(5, GRADES), battleType: BattleStyle.arenaMerge });
  const { page, errors, close } = await openFight(battle, { width: 180, height: 320, pixelRatio: 1 });
  try {
    const tools = await page.context().newCDPSession(page);
    await page.clock.runFor(FROM);
    await tools.send('Profiler.enable');
    await tools.send('Profiler.start');
    await page.clock.runFor(SECONDS * 1000);
    const script = scriptOf((await tools.send('Profiler.stop')).profile);
    if (errors.length > 0) throw new Error(errors.join('\n'));
    const value = script / (SECONDS * FRAMES);
    return [{ name: 'frame: eighteen against eighteen on the battle screen', value, unit: 'ms', goal: 6 }];
  } finally {
    await close();
  }
}
