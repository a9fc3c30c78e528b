import type { Reader } from '../Made';

/** For what is stored as it is. */
export const read: Reader = (data: unknown) => {
  if (data === undefined) throw new Error('it exports nothing: export default ...');
  return { data };
};
