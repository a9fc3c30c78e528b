import type { Texts } from '../content';

const texts: Texts = {
  7177001: '遗迹探险',
  7177002: '三名挖掘者每合成四次，就能挖出一个宝箱。',
  7177003: '步数用完后，挖到的宝箱全部带走。',
};
export default texts;
