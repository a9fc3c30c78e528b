// The server for the benchmark `server`. It runs in its own process and stores players on disk, as `npm start` does.
// The argument is the number of players.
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

/** Sent to the parent process when players can connect. */
export interface Welcome {
  port: number;
  /** The heroes in the players' team. */
  families: number[];
  /** The passes that the players have not won yet. */
  passes: number[];
  /** The ids of the strongest players, whom rankings show. */
  best: number[];
}

/** Milliseconds since the start of the process. */
export interface Effort {
  /** The time in which the event loop had something to do. */
  time: number;
  /** The processor time of all threads. It is less than `time` if other processes used the core meanwhile. */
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

// A constant instead of random numbers, so that all players get the same board on a pass.
const game = createGame({
  store: await DiskStore.open(folder),
  now: Date.now,
  random: () => 0.5,
  isLively: true,
  turn: TURN,
});
const first = makeCrowd(game, Number(process.argv[2]));
// Runs the work of the past days, such as daily rewards by place, so that it is not measured.
while (game.wake());
handlerOf(PSC.PlayerSign)!(first, {}, game);
game.players.save(first);
const best = power.page(game.people, 0, SHOWN).map(({ playerId }) => playerId);
const { port } = await listen(game, { page: PAGE });
const families = attackersOf(first, SysDefine.S3).map(({ id }) => id);
const passes = listOf(Ref.MLineMission).flatMap(({ id }) => (id > WON ? [id] : []));
process.send!({ port, families, passes, best } satisfies Welcome);
process.on('message', () => process.send!(effort()));
