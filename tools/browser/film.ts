/*
 * A fight of the campaign as a run of pictures, to judge how it feels: `npx tsx tools/browser/film.ts --pass 205
 * --from 4000 --step 100 --count 16`, in milliseconds from its start, into `shots/film.png`.
 */
import { parseArgs } from 'node:util';
import { passIds } from '../../content/tables/campaign';
import { decideBattle } from '../../server/battles';
import type { PassId } from '../../src/base/tables';
import { BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import type { DuelReport } from '../../src/battle/engine/defs/DuelReport';
import { pvpReport } from '../bench/battles';
import { passReport, usualTeam, useContent } from '../content/playtest';
import { replaceFile } from '../files/replaceFile';
import { buildPage } from '../page/buildPage';
import { openFight } from './openFight';
import { openPage } from './openPage';
import { type Picture, sheetOf } from './shoot';

const { values } = parseArgs({
  options: {
    pass: { type: 'string', default: '205' },
    seed: { type: 'string', default: '7' },
    /** The most units that our side may have. */
    units: { type: 'string', default: '999' },
    from: { type: 'string', default: '0' },
    step: { type: 'string', default: '100' },
    count: { type: 'string', default: '16' },
    /** Pixels of the picture for each of the window. */
    zoom: { type: 'string', default: '1' },
    /** Six heroes fight six, one against one. */
    turns: { type: 'boolean', default: false },
  },
});
const [seed, units, from, step, count, zoom] = [
  values.seed,
  values.units,
  values.from,
  values.step,
  values.count,
  values.zoom,
].map(Number) as [number, number, number, number, number, number];
const pass = Number(values.pass) as PassId;

/** What is seen of the window: the field, which lies a little above the middle when there is no board. */
const FIELD = values.turns
  ? { x: 0, y: 0, width: 360, height: 640 }
  : { x: 0, y: 170, width: 360, height: 240 };

for (const problem of (await buildPage()).problems) console.error(problem);
useContent();
const battle = decideBattle(values.turns ? pvpReport(seed) : boardBattle());

const { page, errors, close } = await openFight(battle, { pixelRatio: zoom });
const pictures: Picture[] = [];
await page.clock.runFor(from);
for (let i = 0; i < count; i++) {
  const png = await page.screenshot({ clip: FIELD });
  pictures.push({ title: `${from + i * step}`, png, size: [FIELD.width * zoom, FIELD.height * zoom] });
  await page.clock.runFor(step);
}
await close();
const sheet = await openPage('about:blank', { width: 1700, height: 900, pixelRatio: 1 });
replaceFile('shots/film.png', await sheetOf(sheet.page, pictures));
await sheet.close();
for (const error of errors) console.error(error);
console.log('shots/film.png');
process.exit(errors.length > 0 ? 1 : 0);

function boardBattle(): DuelReport {
  const report = passReport(pass, usualTeam(passIds.indexOf(pass)), seed);
  report.atkData.battleInfomation!.splice(units);
  // This kind is replayed without its board.
  return { ...report, battleType: BattleStyle.arenaMerge };
}
