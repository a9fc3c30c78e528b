import { asset } from '../scene/registry';
import { Asset } from './Asset';

declare global {
  interface Assets {
    JsonAsset: JsonAsset;
  }
}

/** Any JSON value, also one made by code. */
@asset('JsonAsset')
export class JsonAsset extends Asset {
  constructor(readonly json: unknown) {
    super();
  }
}
