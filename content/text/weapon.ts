import type { Texts } from '../content';

const TEXTS = 7118000;
const names: Record<number, string> = {
  4: '誓约之剑',
  8: '怒涛三叉戟',
  12: '裂山巨斧',
  16: '雷霆权杖',
  20: '焚天魔剑',
};

const texts: Texts = {
  [TEXTS + 200]: '集齐碎片可以合成神器。',
  300013: '%s的神器',
  300028: '神器达到%d阶后开启',
  300031: '第%d条属性',
  300032: '属性一',
  300033: '属性二',
  300034: '属性三',
  300035: '属性四',
  300036: '属性五',
  300042: '只有传说英雄才能佩戴神器',
  300050: '神器还没有可以洗练的属性',
  300053: '（专属属性）',
  300054: '神器没有可以重置的内容',
  300055: '英雄达到4星后可以佩戴神器',
  300057: '请先卸下神器',
  3192010: '契约英雄不能更换神器',
};
for (const [hero, name] of Object.entries(names)) {
  texts[TEXTS + Number(hero)] = name;
  texts[TEXTS + 100 + Number(hero)] = `${name}碎片`;
}
export default texts;
