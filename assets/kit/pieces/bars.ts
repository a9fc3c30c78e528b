import type { ProgressBar, Slider } from '../../../src/engine';
import { type Handle, node } from '../../prefab';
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
  /** The number in its middle: the child "num". */
  text?: string;
}

/** A bar that fills from the left. */
export function bar(
  tone: BarTone,
  { width = 240, size = 'large', progress = 0, text = '', ...place }: BarOptions = {},
): Handle<ProgressBar> {
  const height = barHeights[size];
  const totalLength = width - 2 * BAR_INSET;
  const fill = image(`${COMMON}/bar_${size}_${tone}`, {
    name: 'fill',
    anchor: [0, 0.5],
    at: [-totalLength / 2, 0],
    size: [totalLength * progress, height - 2 * BAR_INSET],
  });
  const number = label({ name: 'num', text, style: 'bar', fontSize: Math.round(height * 0.72) });
  const track = image(`${COMMON}/bar_${size}`, { ...place, size: [width, height] }).add(fill, number);
  return track.with('ProgressBar', { bar: fill.node, totalLength, progress });
}

/** A value to slide between two ends. The child "fill" reaches up to the knob. */
export function slider({
  width = 216,
  progress = 0,
  ...place
}: Omit<BarOptions, 'size' | 'text'> = {}): Handle<Slider> {
  const height = barHeights.thin;
  const fill = image(`${COMMON}/bar_thin_power`, {
    name: 'fill',
    anchor: [0, 0.5],
    at: [BAR_INSET - width / 2, 0],
    size: [(width - 2 * BAR_INSET) * progress, height - 2 * BAR_INSET],
  });
  const handle = image(`${COMMON}/knob`, { name: 'handle', at: [(progress - 0.5) * width, 0] });
  const track = node({ ...place, size: [width, 54] }, [
    image(`${COMMON}/bar_thin`, { size: [width, height] }),
    fill,
    handle,
  ]);
  return track.with('Slider', { handle: handle.node, progress });
}
