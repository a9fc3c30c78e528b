/** Runs a command and shows its output. Ends this process if the command fails. */
export function run(command: string, args: readonly string[], options?: object): void;
export function findChromium(): string | null;
export function needChromium(): string;
