/** Runs a command with its output shown; ends this process when it fails. */
export function run(command: string, args: readonly string[], options?: object): void;
export function findChromium(): string | null;
export function needChromium(): string;
