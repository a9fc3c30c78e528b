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
  for (;;) {
    const due = works.filter((work) => !failed.has(work) && work.isDue(server));
    if (due.length === 0) return;
    for (const work of due) {
      try {
        ledger.together(() => {
          ledger.save(world);
          work.goOn(server);
        });
      } catch (error) {
        failed.add(work);
        server.report('A piece of long work has failed', error);
      }
      yield;
    }
  }
}
