import type { Asset } from '../src/base/tables';
import { diamonds } from './tables/items';
import { ASSET } from '../src/base/ASSET';

/** What codes of gifts bring, once for each player. They are written in capitals; players need not be so exact. */
export const giftCodes: Readonly<Record<string, readonly Asset[]>> = {
  YUNHAI: [diamonds(50), [ASSET.coin, 20_000]],
  XIAOYUN: [[ASSET.coin, 10_000]],
};
