import { textColours } from '../colours';
import { COMMON, image, type ImageOptions } from './image';
import { label } from './text';

/** The red dot that marks something new, with or without a number. Its node is named "redPoint". */
export function redDot({ text, ...place }: ImageOptions & { text?: string } = {}) {
  const dot = image(`${COMMON}/red_dot`, { name: 'redPoint', ...place });
  return text ? dot.add(label({ text, style: 'dot' })) : dot;
}

/** A lock over something that is not unlocked yet. */
export const lock = (place: ImageOptions = {}) => image(`${COMMON}/lock`, place);

/** A number with its currency before it, on paper: a price or a gain. */
export function cost({ icon = `${COMMON}/diamond`, text = '0', ...place }: CostOptions = {}) {
  return image(icon, { ...place, size: [40, 40] }).add(
    label({ name: 'num', text, style: 'sum', align: 'left', at: [28, 0] }),
  );
}

interface CostOptions extends ImageOptions {
  /** The path of a picture. */
  icon?: string;
  text?: string;
}

interface NeedOptions extends Pick<ImageOptions, 'at' | 'name'> {
  icon: string;
  /** "1200/800" */
  text: string;
  enough?: boolean;
  width?: number;
}

/**
 * A number with its icon in a sunken field, on paper: a property, or a requirement, which is red while it is not
 * met.
 */
export function need({ icon, text, enough = true, width = 206, ...place }: NeedOptions) {
  const colour = enough ? textColours.heading : textColours.lacking;
  return image(`${COMMON}/field`, { ...place, size: [width, 56] }).add(
    image(icon, { name: 'icon', at: [26 - width / 2, 0], size: [48, 48] }),
    label({ name: 'num', text, style: 'sum', fontSize: 24, colour, at: [22, 0], size: [width - 64, 36] }),
  );
}
