import { md5 } from 'js-md5';

/** By this a player's web requests are known as his own. The session's sign cannot be told from it. */
export const webKey = (sign: string): string => md5(sign);
