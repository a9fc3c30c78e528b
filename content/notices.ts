import { welcomeCode } from './giftCodes';

/** The notices that the login screen shows. */
export const notices: readonly { title: string; lines: readonly string[] }[] = [
  {
    title: '欢迎',
    lines: [
      '各位旅人，欢迎来到云海！',
      `兑换码 ${welcomeCode}：点左上角的头像，在“信息”里兑换。`,
      '在棋盘上把相同的英雄连在一起，他们就会为你出战。',
      '城里的建筑会随着征战的进度一座座开放。',
      '离开以后，英雄们仍会继续收集金币和经验，记得回来领取。',
    ],
  },
  {
    title: '每日清单',
    lines: [
      '每天零点：签到、每日任务、免费召唤和杂货铺都会刷新。',
      '每周一零点：每周任务和每周特惠重新开始，各玩法的商店补货。',
      '看到红点，就去看看：那里有奖励，或者有新内容。',
    ],
  },
];

/** Stands below the loading bar and on the login screen. The characters `\n` begin its second line. */
export const healthNotice =
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。';

/** What runs over every screen on the first and on the last day of a great event. */
export const runningNews = {
  begins: (event: string): string => `${event}开始了，快来一试身手！`,
  ends: (event: string): string => `${event}今天结束，别错过最后的机会！`,
};
