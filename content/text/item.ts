import type { Texts } from '../content';
import { heroes } from '../cast';
import heroTexts from './hero';

const things: Record<number, [name: string, words: string]> = {
  1: ['招募券', '在酒馆招募一名英雄。'],
  2: ['传说招募券', '在酒馆进行一次传说招募。'],
  3: ['改名卡', '可以更改一次名字。'],
  4: ['免看券', '跳过一次视频，直接领取奖励。'],
  9: ['祭坛石', '用来开启祭坛的新位置。'],
};

const money: Record<number, [name: string, words: string]> = {
  21: ['钻石', '闪闪发光的宝石，到哪里都受欢迎。'],
  22: ['金币', '王国通用的货币，升级英雄、打造装备都少不了它。'],
  23: ['经验', '冒险者的阅历，积累够了就会升级。'],
  24: ['英雄经验', '英雄们的训练成果，用于提升英雄等级。'],
  25: ['突破石', '英雄突破等级上限时需要的石头。'],
  26: ['竞技积分', '在竞技场获得的荣誉。'],
  27: ['召唤石', '蕴藏着召唤之力。'],
  28: ['英魂', '送别英雄时留下的光。'],
  31: ['活跃点', '完成日常任务获得。'],
  37: ['VIP经验', '积累后提升VIP等级。'],
  43: ['灵兽果', '灵兽们最爱吃的果子。'],
};

const boxes: Record<number, [name: string, words: string]> = {
  1: ['小钱袋', '打开后获得2小时的金币收益。'],
  2: ['大钱袋', '打开后获得8小时的金币收益。'],
  3: ['训练笔记', '打开后获得2小时的英雄经验收益。'],
  4: ['训练宝典', '打开后获得8小时的英雄经验收益。'],
};

const texts: Texts = {};
function put(first: number, named: Record<number, [string, string]>) {
  for (const [id, [name, words]] of Object.entries(named)) {
    texts[first + Number(id) * 10] = name;
    texts[first + Number(id) * 10 + 1] = words;
  }
}
put(71100, things);
put(73000, money);
put(73500, boxes);
for (const { family } of heroes) {
  const name = heroTexts[202000 + family];
  texts[75000 + family * 10] = `${name}碎片`;
  texts[75000 + family * 10 + 1] = `集齐碎片可以召唤英雄${name}。`;
}
export default texts;
