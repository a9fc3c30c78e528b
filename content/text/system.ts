import type { Texts } from '../content';

const systems: Record<number, string> = {
  1: '主城',
  2: '英雄',
  3: '征战',
  4: '公会',
  5: '城外',
  6: '任务',
  7: '背包',
  8: '排行榜',
  9: '邮件',
  10: '聊天',
  11: '好友',
  12: '派遣',
  13: '商店',
  14: '铁匠铺',
  15: '异界',
  16: '升星',
  18: '招募',
  20: '日常副本',
  21: '试炼塔',
  22: '迷宫',
  23: '营地',
  24: '城池争夺',
  25: '竞技场',
  26: '巅峰竞技场',
  27: '英雄殿',
  28: '灵石',
  29: '神器',
  30: '深渊',
  31: '祭坛',
  32: '图鉴',
  38: '公会首领',
  50: '神兽岛',
  56: '觉醒',
  57: '神战',
  59: '砸蛋',
  65: '布阵',
  66: '挂机加速',
  67: '新功能预告',
  68: '目标奖励',
  69: '挂机奖励',
  70: '灵兽阁',
  76: '棋盘道具',
  79: '出战英雄',
  90: '铸造学院',
  115: '丹药',
};

/** Tips that loading screens show before the campaign. */
const loading = [
  '四名相同的英雄一起合成，会多派出一名援军。',
  '石块旁边有英雄合成，石块就会裂开。',
  '步数用完后，棋盘上最强的英雄会一起出征。',
  '坦克站在最前面，治疗站在最后面。',
  '4阶以上的英雄会积攒怒气，释放强力技能。',
  '离开游戏以后，英雄们也会继续收集金币和经验。',
];

/** And before fights against other players. */
const loadingPvp = [
  '先看清对手的阵容，再决定谁站在前排。',
  '对手的弓手多，就让坦克多带一点防御。',
  '速度快的英雄先出手。',
  '挑战分数更高的对手，赢得的积分也更多。',
];

/** What a task has the player say to all. */
const chat = [
  '大家好，很高兴认识你们！',
  '今天的挂机奖励真不错。',
  '有没有公会收人？我每天都在。',
  '祝大家招募都出传说！',
];

const texts: Texts = {};
for (const [id, name] of Object.entries(systems)) texts[7104000 + Number(id)] = name;
loading.forEach((text, at) => (texts[81001 + at] = text));
loadingPvp.forEach((text, at) => (texts[80001 + at] = text));
chat.forEach((text, at) => (texts[7108001 + at] = text));
export default texts;
