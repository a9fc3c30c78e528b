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
  const zone = [Math.max(size[0], TOUCH), Math.max(size[1], TOUCH)] as const;
  return node({ ...place, size: zone }, content).with('Button', { pressScale: PRESS_SCALE });
}
