import type { GameServer } from './GameServer';

/*
 * Long work that concerns many players. It is done piece by piece, and requests get their turn between two pieces, so that
 * nobody waits for all of it.
 */

interface Work {
  /** Asked at least once a second, so it must be cheap. */
  isDue(server: GameServer): boolean;
  /** Reads what takes long, a little in each step, and changes nothing, so that the piece itself is short. */
  prepare?(server: GameServer): Iterable<unknown>;
  /** Does one piece, whose changes are saved together. */
  goOn(server: GameServer): void;
}

const works: Work[] = [];

/** Registers long work. It begins within a second after it is due, even if no client asks. */
export const longWork = (work: Work): void => void works.push(work);
/** Registers long work that must be done before all other, because the others build on it. */
export const firstLongWork = (work: Work): void => void works.unshift(work);

/** Does one piece in each step. Work that fails is reported and tried again in the next second. */
export function* doLongWork(server: GameServer): Generator<void> {
  const { ledger, world } = server;
  const failed = new Set<Work>();
  const attempt = (work: Work, step: () => boolean): boolean => {
    try {
      return !failed.has(work) && step();
    } catch (error) {
      failed.add(work);
      server.report('A piece of long work has failed', error);
      return false;
    }
  };
  for (;;) {
    // Works are done in the order of their registration: later ones build on the results of earlier ones.
    const next = works.find((work) => attempt(work, () => work.isDue(server)));
    if (!next) return;
    // Without time slices, preparing first would do the work twice.
    let steps: Iterator<unknown> | undefined;
    const step = (): boolean => !(steps ??= (next.prepare?.(server) ?? [])[Symbol.iterator]()).next().done;
    while (server.turn < Infinity && attempt(next, step)) yield;
    // A request may have done this work while it was being prepared.
    attempt(next, () => {
      if (!next.isDue(server)) return true;
      return ledger.together(() => {
        ledger.save(world);
        next.goOn(server);
        return true;
      });
    });
    yield;
  }
}
