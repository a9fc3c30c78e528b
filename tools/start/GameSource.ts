import type * as Game from '../../server/game';
import { MiniGameType } from '../../src/base/Define';
import type { GameServer } from '../../server/GameServer';
import type { Store } from '../../server/Store';
import { Stamps } from '../assets/Stamps';
import { loadFresh } from '../load.mjs';

/** The game server as its code and content are now. */
export class GameSource {
  #files: readonly string[] = [];
  #stamp = '';

  constructor(
    private readonly store: Store,
    private readonly hasTower: boolean,
  ) {}

  /** A new server, or nothing while the last one is up to date. */
  async newer(): Promise<GameServer | null> {
    if (this.#stamp === new Stamps().of(this.#files)) return null;
    const { module, files } = await loadFresh<typeof Game>('server/game.ts');
    this.#files = files;
    this.#stamp = new Stamps().of(files);
    return module.createGame({
      ...{ store: this.store, now: Date.now, random: Math.random, isLively: true },
      ...(this.hasTower && { firstGame: MiniGameType.tower }),
    });
  }
}
