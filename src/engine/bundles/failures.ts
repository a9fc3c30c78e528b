/** Told why a load gave nothing. */
export type Failed = (error: Error) => void;

/** For those who do not ask: a load that fails stops nobody, but somebody should see it. */
export const logFailure: Failed = (error) => console.error(error.message);

/** Completes with nothing where the promise fails. */
export async function orNothing<T>(promise: Promise<T>, failed: Failed): Promise<T | null> {
  try {
    return await promise;
  } catch (error) {
    failed(error instanceof Error ? error : new Error(String(error)));
    return null;
  }
}
