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
}
