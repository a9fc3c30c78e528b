import { touches } from '../../engine';
import type { Entity } from './Entity';
import { EntityFlags } from './EntityFlags';

/**
 * Knows which screens the player's last tap opens. While a screen loads, the player can tap on the one
 * below. Only the last tap counts: screens that an earlier tap is still opening are given up.
 */
class LastTap {
  private tap: object | null = null;
  /** The tap of an opening that continues after an `await`. */
  private resumed: object | null = null;
  /** The screens that the last tap is still opening. */
  private readonly opening = new Set<Entity>();

  /** The tap that caused the running code; null when the game acts by itself. */
  get current(): object | null {
    return this.resumed ?? touches.ending;
  }

  /** Whether this is still the last tap, and its screens are still opening. */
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
      // A screen that had finished loading is already destroyed here, with its usual hooks.
      if ((screen.flags & EntityFlags.destroyed) === 0) screen.onGivenUp?.();
    }
  }

  /** Called when the player closes a screen: gives up the screens that are still opening above it. */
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

  /** Continues an opening after an `await`. Returns null if another tap counts by now. */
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
