import type { Button, NodeFields } from '../../../src/engine';
import { type AnyHandle, type Handle, node } from '../../prefab';
import { TOUCH } from '../measures';

/** The scale of a thing while a finger presses it. */
export const PRESS_SCALE = 0.96;

/** Makes a button of the given content. Its touch zone is never smaller than a finger needs. */
export function touchable(
  { size = [0, 0], ...place }: NodeFields,
  ...content: readonly AnyHandle[]
): Handle<Button> {
  const zone = size.map((side) => Math.max(side, TOUCH)) as unknown as [number, number];
  return node({ ...place, size: zone }, content).with('Button', { pressScale: PRESS_SCALE });
}
