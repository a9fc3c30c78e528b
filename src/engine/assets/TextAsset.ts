import { asset } from '../scene/registry';
import { Asset } from './Asset';

declare global {
  interface Assets {
    TextAsset: TextAsset;
  }
}

@asset('TextAsset')
export class TextAsset extends Asset {
  constructor(readonly text: string) {
    super();
  }
}
