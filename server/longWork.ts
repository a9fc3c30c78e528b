import type { GameServer } from './GameServer';

/*
 * Work that takes long, as it concerns many players. The server does it piece by piece and answers requests in between: so
 * nobody waits for all of it.
 */

interface Work {
  /** Asked each second at least: it must be cheap. */
  isDue(server: GameServer): boolean;
  /** Looks up what takes long, a little in each step, and changes nothing: so the piece that follows is short. */
  prepare?(server: GameServer): Iterable<unknown>;
  /** Does one piece, which is saved as one. */
  goOn(server: GameServer): void;
}

const works: Work[] = [];

/** What is due is begun within a second, whether anybody asks or not. */
export const longWork = (work: Work): void => void works.push(work);
/** For what all others build on. */
export const firstLongWork = (work: Work): void => void works.unshift(work);

/** Does a piece each time it is asked for the next one. What fails is reported, and tried again in the next second. */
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
    // One after the other: the later ones build on what the earlier ones have brought.
    const next = works.find((work) => attempt(work, () => work.isDue(server)));
    if (!next) return;
    // Where nobody has his turn in between it would only be done twice.
    let steps: Iterator<unknown> | undefined;
    const step = (): boolean => !(steps ??= (next.prepare?.(server) ?? [])[Symbol.iterator]()).next().done;
    while (server.turn < Infinity && attempt(next, step)) yield;
    // Meanwhile a request may have needed it at once.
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
