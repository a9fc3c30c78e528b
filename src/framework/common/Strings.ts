import type { TextIds } from '../../../build/texts';

/** The ids of texts: `Strings.s100020` is 100020. */
export const Strings = new Proxy({} as TextIds, {
  get: (_, name) => Number(String(name).slice(1)),
});
