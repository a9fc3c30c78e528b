import type { AudioClip } from '../assets/AudioClip';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import { Sound } from './Sound';

declare global {
  interface Components {
    AudioSource: AudioSource;
  }
}

/** Plays a clip, and single sounds in addition. A node may have several. Destroying the component stops its clip. */
@component('AudioSource', { copies: ['clip', 'loop', 'volume'] })
export class AudioSource extends Component {
  private sound: Sound | null = null;
  private isLooped = false;
  private loudness = 1;

  override onDestroy(): void {
    this.stop();
  }

  get clip(): AudioClip | null {
    return this.sound?.clip ?? null;
  }

  /** Changing the clip stops the previous one. */
  set clip(clip: AudioClip | null) {
    if (clip === this.clip) return;
    this.stop();
    this.sound = clip && new Sound(clip);
    this.apply();
  }

  get loop(): boolean {
    return this.isLooped;
  }

  set loop(on: boolean) {
    this.isLooped = on;
    this.apply();
  }

  /** From 0 to 1. */
  get volume(): number {
    return this.loudness;
  }

  set volume(volume: number) {
    this.loudness = volume;
    this.apply();
  }

  /** The position in the clip, in seconds. Set it only while the source is silent. */
  get time(): number {
    return this.sound?.time ?? 0;
  }

  set time(seconds: number) {
    if (this.sound !== null) this.sound.time = seconds;
  }

  get playing(): boolean {
    return this.sound?.playing ?? false;
  }

  /** Plays from the start, or from where it was paused. */
  play(): void {
    this.sound?.play();
  }

  pause(): void {
    this.sound?.pause();
  }

  stop(): void {
    this.sound?.stop();
  }

  /** Plays a clip once in addition to other sounds; `scale` is multiplied with the volume of the source. */
  playOneShot(clip: AudioClip, scale = 1): void {
    const sound = new Sound(clip);
    sound.volume = this.loudness * scale;
    sound.play();
  }

  private apply(): void {
    if (this.sound === null) return;
    this.sound.loop = this.isLooped;
    this.sound.volume = this.loudness;
  }
}
