import type { Texts } from '../content';
import { CHICKEN_CHANCE } from '../tables/chickenGift';

const texts: Texts = {
  7152000: '小鸡送礼',
  7152001: `每次传说召唤，小鸡有${CHICKEN_CHANCE}%的机会叼来下面的一份礼物！`,
};
export default texts;
