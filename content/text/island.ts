import type { Texts } from '../content';

const texts: Texts = {
  7174001: '浅滩',
  7174002: '古兽林',
  7174003: '沉睡火山',
};
export default texts;
