import { COMMON, image, type ImageOptions } from './image';
import { label } from './text';

/** The red dot that says something new waits, with a number or without. It is named "redPoint". */
export function redDot({ text, ...place }: ImageOptions & { text?: string } = {}) {
  const dot = image(`${COMMON}/red_dot`, { name: 'redPoint', ...place });
  return text ? dot.add(label({ text, style: 'dot' })) : dot;
}

/** Lies over what is not open yet. */
export const lock = (place: ImageOptions = {}) => image(`${COMMON}/lock`, place);

/** A number with its currency before it, on paper: what something costs, or gives. */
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
