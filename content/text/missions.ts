import type { Texts } from '../content';

/** Missions for heroes who have nothing to do. */
const stories: [name: string, words: string][] = [
  ['护送商队', '一支商队要穿过落霞谷，他们想要几个可靠的护卫。'],
  ['寻找走失的小鸡', '农场的小鸡又跑进萤火林了，天黑前把它带回来。'],
  ['修理风车', '山顶的风车停了三天，面粉快要不够吃了。'],
  ['巡逻边境', '守卫们累坏了，请英雄替他们走一圈边境。'],
  ['采集星露草', '药师需要带着露水的星露草，只在黎明前开花。'],
  ['调查怪声', '旧矿洞里每晚都有敲打声，镇长睡不着觉。'],
  ['教新兵练剑', '训练场来了一批新兵，连剑都拿反了。'],
  ['清理航道', '浮木堵住了碧浪湾的航道，渔船出不了海。'],
  ['送一封急信', '这封信必须在日落前送到云中城，路上不要停。'],
  ['守护丰收节', '丰收节的灯笼已经挂好，只缺看守它们的人。'],
];
const texts: Texts = { 3110058: '符合条件的英雄不够，再去培养几名吧' };
stories.forEach((words, at) => words.forEach((text, line) => (texts[7130010 + at * 10 + line] = text)));
export default texts;
