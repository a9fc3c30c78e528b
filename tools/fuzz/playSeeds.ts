import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';

export interface SeededGame {
  /** What is played, for the messages. */
  name: string;
  /** The `import.meta.url` of the tool. */
  tool: string;
  /** After so long without news a game hangs. */
  hangMs: number;
  /** Plays the game of a seed; says what is wrong with it. */
  check(seed: number): string | null;
}

/** Plays the games from `--seed` on, `--count` of them, up to the first fault, and tells how to repeat that one. */
export function playSeeds(game: SeededGame): void {
  const { values } = parseArgs({
    options: {
      seed: { type: 'string', default: '1' },
      count: { type: 'string', default: '10000' },
      player: { type: 'boolean', default: false },
    },
  });
  const first = Number(values.seed);
  const count = Number(values.count);
  if (values.player) play(game, first, count);
  else watch(game, first, count);
}

function play(game: SeededGame, first: number, count: number): void {
  for (let seed = first; seed < first + count; seed++) {
    process.send?.(seed);
    const fault = attempt(game, seed);
    if (fault) return fail(game, seed, fault);
  }
  console.log(`${game.name}: ${count} from seed ${first} on are sound`);
}

function attempt(game: SeededGame, seed: number): string | null {
  try {
    return game.check(seed);
  } catch (error) {
    return String((error as Error).stack);
  }
}

/** Has another process play, for a hang can only be seen from outside. */
function watch(game: SeededGame, first: number, count: number): void {
  const args = ['--player', '--seed', String(first), '--count', String(count)];
  const player = fork(fileURLToPath(game.tool), args);
  let last = first;
  const hang = setTimeout(() => {
    player.kill('SIGKILL');
    fail(game, last, 'it never ends');
  }, game.hangMs);
  player.on('message', (seed) => {
    last = seed as number;
    hang.refresh();
  });
  player.on('exit', (code) => {
    clearTimeout(hang);
    process.exitCode ||= code ?? 1;
  });
}

function fail(game: SeededGame, seed: number, fault: string): void {
  const tool = fileURLToPath(game.tool).replace(`${process.cwd()}/`, '');
  console.error(`${game.name} ${seed}: ${fault}\nrepeat: npx tsx ${tool} --seed ${seed} --count 1`);
  process.exitCode = 1;
}
