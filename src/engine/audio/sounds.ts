import type { AudioClip } from '../assets/AudioClip';
import { scenes } from '../scene/scenes';
import type { Sound } from './Sound';
import type { Speaker } from './Speaker';

/** All playing sounds, and the speaker that makes them audible. */
class Sounds {
  speaker: Speaker | null = null;
  /** Only for the engine. */
  readonly playing = new Set<Sound>();

  /** Loads clips in advance that will soon be played. */
  prepare(...clips: readonly AudioClip[]): void {
    for (const { address } of clips) this.speaker?.prepare(address);
  }

  stopAll(): void {
    for (const sound of this.playing) sound.stop();
  }
}

export const sounds = new Sounds();
scenes.onRestart(() => sounds.stopAll());
