import { asset } from '../scene/registry';
import { Asset } from './Asset';

declare global {
  interface Assets {
    AudioClip: AudioClip;
  }
}

@asset('AudioClip')
export class AudioClip extends Asset {
  constructor(
    /** The address of the sound file. */
    readonly address: string,
    /** The length in seconds, known as soon as the clip is loaded. */
    readonly duration: number,
  ) {
    super();
  }
}
