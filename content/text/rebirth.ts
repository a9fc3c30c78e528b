import type { Texts } from '../content';

/** Texts for resetting, rebirth and dismissal of heroes. */
const texts: Texts = {
  200338: '重生',
  200339: '重置',
  200340: '分解',
  200375: '重生冷却中，请稍后再来',
  200379: '请先选择要重生的英雄',
  200380: '请先选择要重置的英雄',
  200381: '请先放入要分解的英雄',
  200383: '位置已放满',
  200396: '没有可以自动放入的一星或二星英雄',
  300071: '将消耗%s，不用再等待，可以马上重生下一位英雄。确定吗？',
  300072: '冷却已清除',
};
export default texts;
