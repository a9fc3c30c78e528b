import { asset } from '../scene/registry';
import { Asset } from './Asset';

declare global {
  interface Assets {
    Font: Font;
  }
}

@asset('Font')
export class Font extends Asset {
  constructor(
    /** A CSS font family. */
    readonly family: string,
    readonly weight = 400,
  ) {
    super();
  }
}
