/** Rich texts need no preparation. */
export function make(): void {}
