import type { Texts } from '../content';

const texts: Texts = {
  7152000: '小鸡送礼',
  7152001: '传说召唤时，小鸡有时会叼来下面的一份礼物！',
};
export default texts;
