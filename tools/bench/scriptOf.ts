export interface Profile {
  nodes: { id: number; callFrame: { functionName: string } }[];
  samples?: number[];
  timeDeltas?: number[];
}

/** What a profile counts besides the script. */
const OTHERS = ['(program)', '(idle)', '(root)'];

/** Milliseconds of script in it. */
export function scriptOf({ nodes, samples = [], timeDeltas = [] }: Profile): number {
  const others = new Set(
    nodes.filter(({ callFrame }) => OTHERS.includes(callFrame.functionName)).map(({ id }) => id),
  );
  return samples.reduce((sum, id, i) => sum + (others.has(id) ? 0 : timeDeltas[i]!), 0) / 1000;
}
