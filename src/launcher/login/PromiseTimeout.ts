import { clock } from '../../engine';

export type Outcome<T> = [0, T] | [-2, unknown] | [-1, 'timeout'];

/**
 * Resolves to the outcome of an operation, or to a timeout after `limit` milliseconds (-1 for no limit). Never rejects.
 */
export async function PromiseTimeout<T>(operation: Promise<T>, limit: number): Promise<Outcome<T>> {
  const outcome = operation.then(
    (value): Outcome<T> => [0, value],
    (reason): Outcome<T> => [-2, reason],
  );
  if (limit === -1) return outcome;
  return new Promise((resolve) => {
    const timer = clock.after(limit, () => resolve([-1, 'timeout']));
    void outcome.then((end) => {
      timer.stop();
      resolve(end);
    });
  });
}
