import type { Texts } from '../content';

/** Texts of the exchange of heroes and weapons. */
const texts: Texts = {
  3192304: '请放入所需的全部英雄和神器',
  3192305: '选择材料',
  3192312: '没有符合条件的英雄',
  3192313: '没有符合条件的神器',
  3192314: '只能选择无人佩戴的神器',
};
export default texts;
