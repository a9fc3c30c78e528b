import { clock } from './Clock';
import { afterFrame } from './frameShown';

/** For so many milliseconds a frame may build what can also come with the next one. */
export const TURN = 16;

/**
 * Takes steps until the time of a turn is over, one at least; the others come when that has been drawn. So a slow phone
 * answers touches meanwhile, and a fast one does all at once.
 */
export function inTurns(owner: { readonly valid: boolean }, steps: readonly (() => void)[]): void {
  const end = clock.now + TURN;
  let taken = 0;
  do steps[taken++]?.();
  while (taken < steps.length && clock.now < end);
  if (taken >= steps.length) return;
  afterFrame(() => {
    if (owner.valid) inTurns(owner, steps.slice(taken));
  });
}
