import { asset } from '../scene/registry';
import { Asset } from './Asset';

declare global {
  interface Assets {
    ShaderEffect: ShaderEffect;
  }
}

/** A shader that colours the pixels of a picture. */
@asset('ShaderEffect')
export class ShaderEffect extends Asset {
  constructor(
    /** Fragment shader source. */
    readonly source: string,
  ) {
    super();
  }
}
