import type { Entity } from './Entity';
import { Tick } from './Tick';

/**
 * Draws a screen in parts, one per frame, so that opening it never stalls. A new call drops the parts still waiting.
 */
export function drawInParts(screen: Entity): (...parts: readonly (() => void)[]) => void {
  let waiting: (() => void)[] = [];
  const next = (): void => {
    waiting.shift()?.();
    if (waiting.length === 0) Tick.unschedule(screen, next);
  };
  return (...parts) => {
    waiting = [...parts];
    Tick.schedule(screen, next, 0, -1);
  };
}
