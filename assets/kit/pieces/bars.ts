import type { Sprite } from '../../../src/engine';
import type { Handle } from '../../prefab';
import type { BarTone } from '../colours';
import { BAR_INSET, barHeights, type BarSize } from '../measures';
import { COMMON, image, type ImageOptions } from './image';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name'>;

interface BarOptions extends Place {
  width?: number;
  size?: BarSize;
  /** From 0 to 1. */
  progress?: number;
  text?: string;
}

/** A bar that fills from the left, with its number in the middle. */
export function bar(
  tone: BarTone,
  { width = 240, size = 'large', progress = 0, text, ...place }: BarOptions = {},
): Handle<Sprite> {
  const height = barHeights[size];
  const length = width - 2 * BAR_INSET;
  const fill = image(`${COMMON}/bar_${size}_${tone}`, {
    name: 'fill',
    anchor: [0, 0.5],
    at: [-length / 2, 0],
    size: [length * progress, height - 2 * BAR_INSET],
  });
  const track = image(`${COMMON}/bar_${size}`, { ...place, size: [width, height] }).add(fill);
  if (text !== undefined)
    track.add(label({ name: 'num', text, style: 'bar', fontSize: Math.round(height * 0.72) }));
  return track;
}
