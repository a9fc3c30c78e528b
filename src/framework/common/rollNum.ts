import { Component } from '../../engine';
import type { Entity } from '../ecs/Entity';
import { managers } from '../managers';

const MOST_STEPS = 100;

/**
 * Counts from one whole number to another in steps spread over the seconds, and ends at exactly `to`. Stops with its
 * owner: with a component when it is destroyed, with a screen while it is hidden.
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
  // Each timer gets a function of its own: one that is set again would start anew.
  for (let k = 0; k < count; k++) later(owner, (seconds / distance) * k * size, () => next());
}

function later(owner: Component | Entity, seconds: number, call: () => void): void {
  if (owner instanceof Component) owner.scheduleOnce(call, seconds);
  else managers.Tick.scheduleOnce(owner, call, seconds);
}
