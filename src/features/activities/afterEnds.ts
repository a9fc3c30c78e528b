import type { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';

/** Seconds. */
const MOMENT = 0.3;

/**
 * In a hall, when events begin or end: new ones may begin in the second in which the last ones end, and the player stays. So
 * an empty hall waits for a moment before it looks again.
 */
export function afterEnds(hall: Entity, isEmpty: boolean, look: () => void): void {
  Tick.unschedule(hall, look);
  if (isEmpty) Tick.scheduleOnce(hall, look, MOMENT);
  else look();
}
