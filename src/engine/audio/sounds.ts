import type { AudioClip } from '../assets/AudioClip';
import { scenes } from '../scene/scenes';
import type { Sound } from './Sound';
import type { Speaker } from './Speaker';

/** All that plays, and what makes it heard. */
class Sounds {
  speaker: Speaker | null = null;
  /** The layer's own. */
  readonly playing = new Set<Sound>();

  /** Gets clips ready that will soon be played. */
  prepare(...clips: readonly AudioClip[]): void {
    for (const { address } of clips) this.speaker?.prepare(address);
  }

  stopAll(): void {
    for (const sound of this.playing) sound.stop();
  }
}

export const sounds = new Sounds();
scenes.onRestart(() => sounds.stopAll());
