import type { Texts } from '../content';

const texts: Texts = {
  7176001: '个人伤害前%d名可以获得奖励',
  7176002: '公会伤害前%d名可以获得奖励',
};
export default texts;
