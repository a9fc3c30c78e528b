import { image, SCREENS, touchable } from '../../../kit';

/* The icon of an effect that all workshops have. A tap explains it. */

export default touchable(
  { size: [72, 72] },
  image(`${SCREENS}/tool`, { scale: 0.74 }),
  image('ui/warGame/img/wg_buff_1', { name: 'icon', at: [0, 4], size: [56, 56] }),
);
