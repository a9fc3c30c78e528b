import { clock } from '../../engine';

export type Outcome<T> = [0, T] | [-2, unknown] | [-1, 'timeout'];

/** How an operation ends within a time in milliseconds; -1: however long it takes. Never rejects. */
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
