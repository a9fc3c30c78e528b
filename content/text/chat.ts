import type { Texts } from '../content';

/** Texts of the chat, and of the server's announcements: drawn heroes and players' achievements. */
const texts: Texts = {
  3180001: '世界聊天',
  3180004: '请输入内容',
  3180005: '最多%d个字',
  3180006: '系统公告',
  3180011: '%d级后可在世界频道发言',
  3180012: '说话太快了，请%d秒后再试',
  4042209: '系统公告',

  7184001: '恭喜%s在%s中获得%s英雄%s！',
  7184002: '恭喜%s将%s提升到%s！',
  7184003: '恭喜%s登上%s榜首！',
  7184004: '恭喜%s在%s中抽到%s！',
  7184005: '%s率先达成：%s，全服玩家都可领取奖励！',
  7184006: '%s的公会%s占领了%s！',
};
export default texts;
