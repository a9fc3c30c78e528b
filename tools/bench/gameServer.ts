// The server of the benchmark `server`, in a process of its own, with players on disk as `npm start` has them. Its
// argument says how many there are.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { performance } from 'node:perf_hooks';
import { DiskStore } from '../../server/store/DiskStore';
import { ladder } from '../../server/features/arenas/classic';
import { changeHero, heroes } from '../../server/features/heroes/heroes';
import { power } from '../../server/features/social/rankings';
import { attackersOf } from '../../server/features/lineup/teams';
import { createGame } from '../../server/game';
import { handlerOf } from '../../server/handlers';
import { listen } from '../../server/web/listen';
import { listOf } from '../../server/tables';
import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import { SysDefine } from '../../src/base/SysDefine';
import { makePlayer } from '../browser/serveGame';
import { PAGE } from '../page/buildPage';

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

const WON = 205;
/** Thousands live here who came before the players. */
const AGE = 20;
const GUILDS = 40;
const SCORE = 15;
const SHOWN = 20;
const times = (count: number, command: (at: number) => string) =>
  Array.from({ length: count }, (_, i) => command(i));
/** Somebody who has played for weeks, with enough to raise heroes and to open boxes. */
const PLAYER = [
  ...[
    `age ${AGE}`,
    'level 60',
    `pass ${WON}`,
    'give 21 900000',
    'give 22 900000000',
    'give 24 900000000',
    'give 8 1 9000',
  ],
  ...times(40, (at) => `hero ${1 + (at % 20)}`),
  ...times(40, (at) => `give 1 ${1 + at} 10`),
  ...times(16, (at) => `give 4 ${100 * (1 + (at % 4)) + 1 + (at >> 2)} 4`),
];

const folder = mkdtempSync(join(tmpdir(), 'players-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
process.on('disconnect', () => process.exit());

// The same chance for everybody: then all boards of a pass are the same.
const game = createGame({
  store: await DiskStore.open(folder),
  now: Date.now,
  random: () => 0.5,
  isLively: true,
});
const first = makePlayer(game, 'p0', PLAYER);
for (const hero of heroes.all(first)) changeHero(first, { ...hero, star: 50, lv: 41 });
game.players.save(first);
const data = JSON.stringify(first.data);
for (let i = 1; i < Number(process.argv[2]); i++) {
  const player = game.players.login(`p${i}`, game.now());
  Object.assign(player.data, JSON.parse(data));
  game.players.save(player);
}
for (const { id } of game.people.players) {
  game.people.guilds.move(id, 1 + (id % GUILDS));
  ladder.move(game.people, id, SCORE);
}
game.ledger.save(game.world);
// A server of that age has paid the places of each day: all at once would keep the first players waiting.
game.wake();
handlerOf(PSC.PlayerSign)!(first, {}, game);
game.players.save(first);
const best = power.page(game.people, 0, SHOWN).map(({ playerId }) => playerId);
const { port } = await listen(game, { page: PAGE });
const families = attackersOf(first, SysDefine.S3).map(({ id }) => id);
const passes = listOf(Ref.MLineMission).flatMap(({ id }) => (id > WON ? [id] : []));
process.send!({ port, families, passes, best } satisfies Welcome);
process.on('message', () => process.send!(performance.eventLoopUtilization().active));
