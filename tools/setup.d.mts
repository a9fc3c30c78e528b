/** Runs a command and shows its output. Ends this process if the command fails. */
export function run(command: string, args: readonly string[], options?: object): void;
export function findChromium(): string | null;
export function needChromium(): string;
/** Whether a Node of this version may run the project. `range` is like "^20.19.0 || >=22.12.0". */
export function isInRange(range: string, version: string): boolean;
