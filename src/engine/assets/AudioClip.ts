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
    /** Where its file is. */
    readonly address: string,
    /** Seconds; known as soon as the clip is loaded. */
    readonly duration: number,
  ) {
    super();
  }
}
