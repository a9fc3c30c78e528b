import { type AudioClip, AudioSource, clock } from '../../engine';

/** An audio source, with more of them for sounds that need a volume of their own. */
export class AudioSourceEntity {
  /** Those that are silent. */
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
