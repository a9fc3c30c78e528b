import { Asset } from '../assets/Asset';
import { asset } from '../scene/registry';
import type { ClipData } from './ClipData';

declare global {
  interface Assets {
    AnimationClip: AnimationClip;
  }
}

@asset('AnimationClip')
export class AnimationClip extends Asset {
  constructor(readonly data: ClipData) {
    super();
  }

  /** The last part of the path, by which code selects the clip. */
  get shortName(): string {
    return this.name.slice(this.name.lastIndexOf('/') + 1);
  }
}
