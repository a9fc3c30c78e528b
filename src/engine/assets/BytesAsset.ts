import { asset } from '../scene/registry';
import { Asset } from './Asset';

declare global {
  interface Assets {
    BytesAsset: BytesAsset;
  }
}

@asset('BytesAsset')
export class BytesAsset extends Asset {
  constructor(readonly bytes: Uint8Array) {
    super();
  }
}
