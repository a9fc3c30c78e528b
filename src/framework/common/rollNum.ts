import { Component } from '../../engine';
import type { Entity } from '../ecs/Entity';
import { managers } from '../managers';

const MOST_STEPS = 100;

/**
 * Counts from one whole number to another in steps spread over the seconds, and ends at exactly `to`. Stops when its
 * owner is a component that is destroyed, or a screen that closes; pauses while the screen is hidden.
 */
export function rollNum(
  owner: Component | Entity,
  from: number,
  to: number,
  seconds: number,
  onStep: (value: number) => void,
  onEnd: (value: number) => void,
): void {
  const distance = Math.abs(to - from);
  if (distance === 0) return onEnd(to);
  const size = Math.max(distance / MOST_STEPS, 1);
  const step = to > from ? size : -size;
  const count = Math.min(distance, MOST_STEPS);
  let done = 0;
  const next = () => {
    done++;
    if (done === count) onEnd(to);
    else onStep(from + step * done);
  };
  // Each timer needs its own function, because scheduling the same function again would restart it.
  for (let k = 0; k < count; k++) later(owner, (seconds / distance) * k * size, () => next());
}

function later(owner: Component | Entity, seconds: number, call: () => void): void {
  if (owner instanceof Component) owner.scheduleOnce(call, seconds);
  else managers.Tick.scheduleOnce(owner, call, seconds);
}
