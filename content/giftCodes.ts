import type { Asset } from '../src/base/tables';
import { diamonds } from './tables/items';
import { ASSET } from '../src/base/ASSET';

/** The code that the login screen tells everybody. */
export const welcomeCode = 'YUNHAI';

/**
 * The rewards of gift codes; each player can use a code once. The codes are in capitals here, but players may type them
 * in any case.
 */
export const giftCodes: Readonly<Record<string, readonly Asset[]>> = {
  [welcomeCode]: [diamonds(50), [ASSET.coin, 20_000]],
  XIAOYUN: [[ASSET.coin, 10_000]],
};
