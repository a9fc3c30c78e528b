/** The number from a task's target that a token in the task's description stands for; -1 for other tokens. */
export function genParams(token: string, target: readonly number[]): number | undefined {
  if (token === 'P') return target[1];
  if (token === 'Q') return target[2];
  return token === 'C' ? target.at(-1) : -1;
}
