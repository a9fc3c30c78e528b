/**
 * For code that is loaded late. Many browsers remember a failed import until the page is closed, so a second attempt
 * reloads the page.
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
