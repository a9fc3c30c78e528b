import type * as Game from '../../server/game';
import { drawNumber } from '../../server/draws';
import { MiniGameType } from '../../src/base/Define';
import type { GameHost } from '../../server/GameHost';
import type { Store } from '../../server/store/Store';
import { FreshModule } from '../files/FreshModule';

/** The longest time in milliseconds for which background work may keep a player waiting. */
const TURN = 5;

/** Creates the game server from its current code and content. */
export class GameSource {
  private readonly code = new FreshModule<typeof Game>('server/game.ts');

  constructor(
    private readonly store: Store,
    private readonly hasTower: boolean,
  ) {}

  /** Returns a new server if code or content have changed, otherwise null. */
  async newer(): Promise<GameHost | null> {
    const code = await this.code.newer();
    if (!code) return null;
    return code.createGame({
      store: this.store,
      now: Date.now,
      random: drawNumber,
      isLively: true,
      turn: TURN,
      ...(this.hasTower && { firstGame: MiniGameType.tower }),
    });
  }
}
