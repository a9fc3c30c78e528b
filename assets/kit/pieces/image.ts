import type { NodeFields, SizeMode, Sprite, SpriteType } from '../../../src/engine';
import type { SpriteLoader } from '../../../src/ui/display/SpriteLoader';
import { color, frame, type Handle, node } from '../../prefab';

const SLICED: SpriteType.SLICED = 1;
const OWN_SIZE: SizeMode.TRIMMED = 1;

/** Folders with the kit's pictures: those of all screens, and those that only the running game needs. */
export const COMMON = 'resources/common/img';
export const SCREENS = 'ui/common/img';

export interface ImageOptions extends NodeFields {
  /** A colour that is multiplied with the picture. */
  tint?: string;
}

/** A picture in its own size. With a `size` it is stretched, but its borders keep their width. */
export function image(path: string, { tint, ...place }: ImageOptions = {}): Handle<Sprite> {
  return node(place).with('Sprite', {
    frame: frame(path),
    ...(place.size ? { type: SLICED } : { sizeMode: OWN_SIZE }),
    ...(tint && { color: color(tint) }),
  });
}

/**
 * An area for a picture that code chooses by its path: the picture is fitted in, centred. `picture` is the first
 * one.
 */
export function slot({ picture, ...place }: NodeFields & { picture?: string } = {}): Handle<SpriteLoader> {
  return node(place).with('SpriteLoader', picture ? { targetSpFrame: frame(picture) } : {});
}
