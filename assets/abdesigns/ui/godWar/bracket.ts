import { image, screen } from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';
import { BRACKET } from './pieces';

/** A part of a tournament's bracket, for the page of the tournament. */
export function part(slots: readonly AnyHandle[], withCup = false) {
  const map = node({ name: 'map' }, slots);
  const cup = image(`${BRACKET}/cup`, { name: 'cup', scale: 0.5 });
  const whole = node({ name: 'bracket', at: [0, 14] }, withCup ? [cup, map] : [map]);
  return [screen(whole), map] as const;
}
