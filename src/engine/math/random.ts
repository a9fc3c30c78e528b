/** A real number from `min` up to, but not including, `max`. Not seeded: never use it for boards and battles. */
export function random(min = 0, max = 1): number {
  return min + Math.random() * (max - min);
}

/** A whole number from `min` up to, but not including, `max`. Not seeded either. */
export function randomInt(min: number, max: number): number {
  return min + Math.floor(Math.random() * (max - min));
}
