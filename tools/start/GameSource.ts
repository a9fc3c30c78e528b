import type * as Game from '../../server/game';
import { MiniGameType } from '../../src/base/Define';
import type { GameHost } from '../../server/GameHost';
import type { Store } from '../../server/store/Store';
import { FreshModule } from '../files/FreshModule';

/** In milliseconds: so long at most does long work keep a player waiting. */
const TURN = 5;

/** The game server as its code and content are now. */
export class GameSource {
  private readonly code = new FreshModule<typeof Game>('server/game.ts');

  constructor(
    private readonly store: Store,
    private readonly hasTower: boolean,
  ) {}

  /** A new server, or nothing while the last one is up to date. */
  async newer(): Promise<GameHost | null> {
    const code = await this.code.newer();
    if (!code) return null;
    return code.createGame({
      store: this.store,
      now: Date.now,
      random: Math.random,
      isLively: true,
      turn: TURN,
      ...(this.hasTower && { firstGame: MiniGameType.tower }),
    });
  }
}
