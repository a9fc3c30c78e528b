import { LONGEST_QUESTION, QUESTIONS_A_DAY } from '../../src/features/social/support/rules/questionLimits';
import type { Texts } from '../content';

/** Texts of the agreements and of customer service. */
const texts: Texts = {
  2260042: '隐私政策',
  2260043: '用户协议',
  3170007: `请描述你遇到的问题（${LONGEST_QUESTION}字以内）。几分钟内会有自动回复，每天最多提${QUESTIONS_A_DAY}个问题。`,
  3170009: '提问',
  3170010: '回复',
  3170022: '问题太长了，请写得短一些',
  3170023: '今天提的问题太多了，请明天再来',
  3170024: '请先写下你的问题',
  3170025: '提交成功，有了答复会寄邮件通知你',
  3170026: '提交失败，请稍后再试',
  3170027: '这个回复已经评价过了',
  3170028: '感谢你的评价',
  3170029: '评价失败：',
};
export default texts;
