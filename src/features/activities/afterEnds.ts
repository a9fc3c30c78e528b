import type { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';

/** Seconds before an empty hall is checked again. */
const MOMENT = 0.3;

/**
 * Updates a hall when events begin or end. New events may begin in the same second in which the last ones
 * end, so an empty hall waits for a moment before `look` is called.
 */
export function afterEnds(hall: Entity, isEmpty: boolean, look: () => void): void {
  Tick.unschedule(hall, look);
  if (isEmpty) Tick.scheduleOnce(hall, look, MOMENT);
  else look();
}
