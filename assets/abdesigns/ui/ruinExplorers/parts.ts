import { image } from '../../../kit';
import type { ImageOptions } from '../../../kit/pieces/image';

export const PLACE = 'ui/ruinExplorers/img/ruins';
export const SPADE = 'ui/icon/item/item_42';

/** One who digs there; his feet stand at the place. */
export const digger = (family: number, scale: number, { mirrored = false, ...place }: DiggerOptions) =>
  image(`ui/icon/hero_image/${family}`, {
    name: 'digger',
    anchor: [0.5, 0],
    ...place,
    scale: [mirrored ? -scale : scale, scale],
  });

interface DiggerOptions extends Pick<ImageOptions, 'at'> {
  /** Looks to the left. */
  mirrored?: boolean;
}
