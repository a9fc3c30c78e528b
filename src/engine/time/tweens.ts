import { reportError } from '../scene/errors';
import { scenes } from '../scene/scenes';
import { frames } from './FrameLoop';
import type { Tween } from './Tween';
import { GOES_ON } from './tweenSteps';

interface Entry {
  tween: Tween<object>;
  /** The number of the frame in which the tween was started; it moves from the next one on. */
  frame: number;
  begun: boolean;
  /** True when the tween was started again meanwhile and has a newer entry. */
  replaced: boolean;
}

/** All running tweens. */
class Tweens {
  private entries: Entry[] = [];

  /** Adds a tween. One that is already running starts again from its beginning. */
  add(tween: Tween<object>): void {
    for (const entry of this.entries) if (entry.tween === tween) entry.replaced = true;
    this.entries.push({ tween, frame: frames.count, begun: false, replaced: false });
  }

  /**
   * Stops every tween of a node, a component or another object. A tween inside `together` only stops with the whole.
   */
  stopAll(target: object): void {
    for (const { tween } of this.entries) if (tween.target === target) tween.stop();
  }

  step(dt: number): void {
    const entries = this.entries;
    if (entries.length === 0) return;
    for (const entry of entries) if (entry.frame < frames.count) go(entry, dt);
    if (this.entries.some(hasEnded)) this.entries = this.entries.filter((entry) => !hasEnded(entry));
  }

  clear(): void {
    for (const { tween } of this.entries) tween.stop();
    this.entries = [];
  }
}

function hasEnded({ tween, replaced }: Entry): boolean {
  return replaced || !tween.running;
}

function go(entry: Entry, dt: number): void {
  const { tween } = entry;
  if (!tween.running || entry.replaced) return;
  try {
    if (!entry.begun) tween.begin();
    entry.begun = true;
    const goesOn = tween.go(dt) === GOES_ON;
    if (!goesOn && !entry.replaced) tween.stop();
  } catch (error) {
    tween.stop();
    reportError(error);
  }
}

export const tweens = new Tweens();
frames.addStep((dt) => tweens.step(dt));
scenes.onRestart(() => tweens.clear());
