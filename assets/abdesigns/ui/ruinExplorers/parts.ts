import { image } from '../../../kit';
import type { ImageOptions } from '../../../kit/pieces/image';

export const PLACE = 'ui/ruinExplorers/img/ruins';
export const SPADE = 'ui/icon/item/item_42';

/** A hero who digs in the ruins, placed by the feet. */
export const digger = (family: number, scale: number, { mirrored = false, ...place }: DiggerOptions) =>
  image(`ui/icon/hero_image/${family}`, {
    name: 'digger',
    anchor: [0.5, 0],
    ...place,
    scale: [mirrored ? -scale : scale, scale],
  });

interface DiggerOptions extends Pick<ImageOptions, 'at'> {
  /** The hero looks to the left. */
  mirrored?: boolean;
}
