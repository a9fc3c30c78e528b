/**
 * For code that comes late. Many browsers keep the failure of an import for as long as the page stands: whoever tries
 * again gets a new page.
 */
export function importAgain(load: () => Promise<unknown>): () => Promise<unknown> {
  let hasFailed = false;
  return async () => {
    if (hasFailed) {
      location.reload();
      return new Promise(() => {});
    }
    try {
      return await load();
    } catch (error) {
      hasFailed = true;
      throw error;
    }
  };
}
