import { sheet } from '../../../../art';
import { titlePicture } from '../../../../kit/draw';

/** How a match has ended. */
export default sheet({
  dfjj_settle_win: titlePicture('积分提升'),
  dfjj_settle_lose: titlePicture('积分下降'),
});
