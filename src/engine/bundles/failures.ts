/** Called with the reason when a load returns null. */
export type Failed = (error: Error) => void;

/** The default for loads without a `failed` of their own: the game goes on, but the failure must be visible. */
export const logFailure: Failed = (error) => console.error(error.message);

/** Returns null instead of rejecting. */
export async function orNothing<T>(promise: Promise<T>, failed: Failed): Promise<T | null> {
  try {
    return await promise;
  } catch (error) {
    failed(error instanceof Error ? error : new Error(String(error)));
    return null;
  }
}
