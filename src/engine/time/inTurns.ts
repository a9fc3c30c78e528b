import { clock } from './Clock';
import { afterFrame } from './frameShown';

/** Milliseconds that one frame may spend on building what can also come with the next frame. */
export const TURN = 16;

/**
 * Runs steps until `TURN` milliseconds are over, but at least one; the others run after the next frame has been
 * drawn. So a slow phone answers touches in between, and a fast one does everything at once.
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
