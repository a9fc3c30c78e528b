import { reportError } from '../scene/errors';
import { scenes } from '../scene/scenes';
import { frames } from './FrameLoop';
import type { Tween } from './Tween';
import { GOES_ON } from './tweenSteps';

interface Entry {
  tween: Tween<object>;
  /** Frames up to this one do not count for it. */
  frame: number;
  begun: boolean;
  /** Started anew meanwhile, under another entry. */
  replaced: boolean;
}

/** All that run. */
class Tweens {
  private entries: Entry[] = [];

  /** A tween that runs already starts from its beginning. */
  add(tween: Tween<object>): void {
    for (const entry of this.entries) if (entry.tween === tween) entry.replaced = true;
    this.entries.push({ tween, frame: frames.count, begun: false, replaced: false });
  }

  /** Ends every tween of a node, a component or another object; what runs `together` with others ends with the whole. */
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
