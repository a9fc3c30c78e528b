import { type AudioClip, AudioSource, clock } from '../../engine';

/** An audio source, and additional ones for sounds that need their own volume. */
export class AudioSourceEntity {
  /** Sources that are free. */
  private readonly _poolSoundAudio: AudioSource[] = [];

  constructor(readonly audioSource: AudioSource) {}

  playSoundPool(clip: AudioClip | null | undefined, volume: number): void {
    if (!clip) return;
    const source = this._poolSoundAudio.shift() ?? this.audioSource.node.addComponent(AudioSource);
    source.clip = clip;
    source.loop = false;
    source.volume = volume;
    source.play();
    clock.after((clip.duration + 0.1) * 1000, () => this._poolSoundAudio.push(source));
  }
}
