import { touches } from '../../engine';
import type { Entity } from './Entity';
import { EntityFlags } from './EntityFlags';

/**
 * Where the player's last tap leads. While a screen loads he can touch the one below, and of several quick taps the last
 * one counts: what an earlier one opens is given up, or it would lie between the new screen and the place he came from.
 */
class LastTap {
  private tap: object | null = null;
  /** That of an opening that goes on after a wait. */
  private resumed: object | null = null;
  /** What the tap opens and what doesn't stand yet. */
  private readonly opening = new Set<Entity>();

  /** The tap that the running code answers; null when the game acts by itself. */
  get current(): object | null {
    return this.resumed ?? touches.ending;
  }

  /** Whether what the tap opens is still on its way, and no other tap leads elsewhere. */
  isOpening(tap: object): boolean {
    return tap === this.tap && this.opening.size > 0;
  }

  /** The running code opens something for a tap: the player no longer waits for what earlier taps still open. */
  giveUpEarlier(): void {
    const { current } = this;
    if (current === null || current === this.tap) return;
    this.tap = current;
    const left = [...this.opening];
    this.opening.clear();
    for (const screen of left) {
      if (screen.destroyed || !(screen.isUnique || screen.onGivenUp)) continue;
      screen.disposeImmediately();
      // One that has loaded hears of its end as any other.
      if ((screen.flags & EntityFlags.destroyed) === 0) screen.onGivenUp?.();
    }
  }

  /** The player closes a screen: what he has opened from there no longer matters. */
  leave(screen: Entity): void {
    const all = screen.parent?.children ?? [];
    if (all.slice(all.indexOf(screen) + 1).some((above) => this.opening.has(above))) this.giveUpEarlier();
  }

  async follow<T>(screen: Entity, opening: Promise<T>): Promise<T> {
    if (this.current === null) return opening;
    this.opening.add(screen);
    try {
      return await opening;
    } finally {
      this.opening.delete(screen);
    }
  }

  /** After a wait: goes on for the tap, unless another one leads elsewhere. */
  resume<T>(tap: object | null, call: () => T): T | null {
    if (tap !== null && tap !== this.tap) return null;
    this.resumed = tap;
    try {
      return call();
    } finally {
      this.resumed = null;
    }
  }
}

export const lastTap = new LastTap();
