import type { GameServer } from './GameServer';

/*
 * Long work that concerns many: it is done piece by piece, and between two pieces others have their turn. So nobody waits for
 * all of it.
 */

interface Work {
  /** Asked each second at least: it must be cheap. */
  isDue(server: GameServer): boolean;
  /** Does one piece, which is saved as one. */
  goOn(server: GameServer): void;
}

const works: Work[] = [];

/** What is due is begun within a second, whether anybody asks or not. */
export const inPieces = (work: Work): void => void works.push(work);

/** Does a piece each time it is asked for the next one. What fails is reported, and tried again in the next second. */
export function* pieces(server: GameServer): Generator<void> {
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
    attempt(next, () =>
      ledger.together(() => {
        ledger.save(world);
        next.goOn(server);
        return true;
      }),
    );
    yield;
  }
}
