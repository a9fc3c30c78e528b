import type { Texts } from '../content';

/** What the player reads when the server refuses something: its result codes are the numbers. */
const texts: Texts = {
  4049001: '服务器出了点问题，请稍后再试。',
  4049002: '登录已失效，请重新登录。',
  4049003: '操作无效，请稍后再试。',
  4049004: '所需物品不足。',
  4049005: '条件尚未满足。',
  4049006: '次数已用完。',
  4049007: '已经领取过了。',
  4049008: '棋盘记录有误，请重新挑战。',
};
export default texts;
