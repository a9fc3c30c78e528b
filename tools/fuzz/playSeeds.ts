import { fork } from 'node:child_process';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';

export interface SeededGame {
  /** The name of the game in messages. */
  name: string;
  /** The `import.meta.url` of the tool. */
  tool: string;
  /** Milliseconds without progress after which a game counts as endless. */
  hangMs: number;
  /** Plays the game of a seed. Returns a description of an error, or null. */
  check(seed: number): string | null;
}

/** Plays `--count` games from `--seed` on, until the first error, and prints how to repeat that game. */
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
  console.log(`${game.name}: no fault in ${count} games from seed ${first} on`);
}

function attempt(game: SeededGame, seed: number): string | null {
  try {
    return game.check(seed);
  } catch (error) {
    return String((error as Error).stack);
  }
}

/** Plays in another process, because an endless loop can only be stopped from outside. */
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
  console.error(`${game.name} ${seed}: ${fault}\nTo repeat: npx tsx ${tool} --seed ${seed} --count 1`);
  process.exitCode = 1;
}
