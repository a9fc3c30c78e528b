/** Does nothing: rich texts need no preparation. */
export function make(): void {}
