import { group, picture, sheet } from '../../../../art';
import type { IconTone } from '../../../../kit/colours';
import { icon } from '../../../../kit/draw';

const SIZE = 44;
/** An arrow that points up. */
const arrow = (tone: IconTone) =>
  picture(
    [SIZE, SIZE],
    group(SIZE, SIZE, icon(SIZE / 2, SIZE / 2, SIZE, 'plain-arrow', tone, { shadow: false }), { turn: 180 }),
    { air: 3 },
  );

/** The arrows for better and for worse. The game turns the second one. */
export default sheet({ cm_gift_jt_04: arrow('leaf'), cm_gift_jt_05: arrow('coral') });
