// The server of the benchmark `server`, in a process of its own, with players on disk as `npm start` has them. Its
// argument says how many there are.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { performance } from 'node:perf_hooks';
import { DiskStore } from '../../server/store/DiskStore';
import { power } from '../../server/features/social/rankings';
import { attackersOf } from '../../server/features/lineup/teams';
import { createGame } from '../../server/game';
import { handlerOf } from '../../server/handlers';
import { listen } from '../../server/web/listen';
import { listOf } from '../../server/tables';
import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import { SysDefine } from '../../src/base/SysDefine';
import { PAGE } from '../page/buildPage';
import { makeCrowd, TURN, WON } from './crowd';

/** What it tells once players can come. */
export interface Welcome {
  port: number;
  /** Their team. */
  families: number[];
  /** The passes before them. */
  passes: number[];
  /** The strongest of all, whom lists show. */
  best: number[];
}

/** Milliseconds so far. */
export interface Effort {
  /** For which there was something to do. */
  time: number;
  /** That all its threads have worked: less, when something else had their core meanwhile. */
  work: number;
}

function effort(): Effort {
  const { user, system } = process.cpuUsage();
  return { time: performance.eventLoopUtilization().active, work: (user + system) / 1000 };
}

const SHOWN = 20;

const folder = mkdtempSync(join(tmpdir(), 'players-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
process.on('disconnect', () => process.exit());

// The same chance for everybody: then all boards of a pass are the same.
const game = createGame({
  store: await DiskStore.open(folder),
  now: Date.now,
  random: () => 0.5,
  isLively: true,
  turn: TURN,
});
const first = makeCrowd(game, Number(process.argv[2]));
// A server of that age has paid the places of each day.
while (game.wake());
handlerOf(PSC.PlayerSign)!(first, {}, game);
game.players.save(first);
const best = power.page(game.people, 0, SHOWN).map(({ playerId }) => playerId);
const { port } = await listen(game, { page: PAGE });
const families = attackersOf(first, SysDefine.S3).map(({ id }) => id);
const passes = listOf(Ref.MLineMission).flatMap(({ id }) => (id > WON ? [id] : []));
process.send!({ port, families, passes, best } satisfies Welcome);
process.on('message', () => process.send!(effort()));
