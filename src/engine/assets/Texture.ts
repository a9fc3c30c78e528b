import { Asset } from './Asset';

/** A page of pixels that frames are cut from. */
export class Texture extends Asset {
  constructor(
    /** What the screen draws from; nothing where there is none. */
    readonly source: unknown,
    /** In design units. */
    readonly width: number,
    readonly height: number,
  ) {
    super();
  }
}
