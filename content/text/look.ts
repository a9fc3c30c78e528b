import type { Texts } from '../content';

const texts: Texts = {
  7107000: '一开始就拥有',
  7107001: '获得英雄%s后拥有',
  7107010: '珊瑚金环',
};
export default texts;
