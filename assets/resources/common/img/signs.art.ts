import { picture, sheet } from '../../../art';
import { coin, diamond, lock, lockedItemPicture, plus, redDot, star } from '../../../kit/draw';

const own = (size: number, draw: (x: number, y: number, size: number) => string) =>
  picture([size, size], draw(size / 2, size / 2, size), { air: 2 });

export default sheet({
  coin: own(48, coin),
  diamond: own(48, diamond),
  plus: own(36, plus),
  lock: own(48, lock),
  item_locked: lockedItemPicture(),
  star: picture([24, 24], star(12, 12, 10), { air: 2 }),
  star_off: picture([24, 24], star(12, 12, 10, 'off'), { air: 2 }),
  red_dot: picture([30, 30], redDot(15, 15), { air: { bottom: 3 } }),
});
