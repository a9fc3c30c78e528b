import type { Texts } from '../content';

/** What the player reads when the server refuses something: its result codes are the numbers. */
const texts: Texts = {
  4049001: '服务器出了点问题，请稍后再试。',
  4049002: '登录已失效，请重新登录。',
};
export default texts;
