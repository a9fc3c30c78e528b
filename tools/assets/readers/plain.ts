import type { Reader } from '../Made';

/** For data that are stored unchanged. */
export const read: Reader = (data: unknown) => {
  if (data === undefined) throw new Error('it exports nothing. Write `export default …`');
  return { data };
};
