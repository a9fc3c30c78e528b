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
    /** Tells the speaker which sound it is: in the game, the name of its score. */
    readonly address: string,
    /** The length in seconds, known as soon as the clip is loaded. */
    readonly duration: number,
  ) {
    super();
  }
}
