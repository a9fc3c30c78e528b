import type { NodeFields, SizeMode, Sprite, SpriteType } from '../../../src/engine';
import type { SpriteLoader } from '../../../src/ui/display/SpriteLoader';
import { color, frame, type Handle, node } from '../../prefab';

const SLICED: SpriteType.SLICED = 1;
const OWN_SIZE: SizeMode.TRIMMED = 1;

/** The pictures of the kit: for all screens, and those of the running game. */
export const COMMON = 'resources/common/img';
export const SCREENS = 'ui/common/img';

export interface ImageOptions extends NodeFields {
  /** Multiplied with the picture. */
  tint?: string;
}

/** A picture in its own size; with a `size` it is stretched, its borders keep theirs. */
export function image(path: string, { tint, ...place }: ImageOptions = {}): Handle<Sprite> {
  return node(place).with('Sprite', {
    frame: frame(path),
    ...(place.size ? { type: SLICED } : { sizeMode: OWN_SIZE }),
    ...(tint && { color: color(tint) }),
  });
}

/** A room for a picture that code chooses by its path: it is shown whole, in the middle. Give `picture` for the first one. */
export function slot({ picture, ...place }: NodeFields & { picture?: string } = {}): Handle<SpriteLoader> {
  return node(place).with('SpriteLoader', picture ? { targetSpFrame: frame(picture) } : {});
}
