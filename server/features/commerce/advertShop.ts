import { SHOP } from '../../../content/tables/shop';
import { refuse } from '../../handlers';
import { takeAdvert } from '../../match3/boardAds';
import { paysWith } from './shops';

/** One advertisement pays for one thing. */
paysWith(SHOP.ads, (player, _row, num, server) => {
  if (num > 1) refuse();
  takeAdvert(player, server);
});
