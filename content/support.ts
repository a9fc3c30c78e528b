/** The automatic answers of the local server's customer service, by the category of the question. */
export const supportAnswers: readonly string[] = [
  '你好！感谢你告诉我们游戏里的问题，我们已经记下来了。重新登录往往能马上解决；如果还是不行，请把发生的时间和经过写得更详细一些。',
  '你好！充值的物品会直接放进背包或通过邮件发放。如果几分钟后还没有收到，请重新登录一次，再告诉我们购买的时间和金额。',
  '你好！谢谢你的建议，我们会认真考虑。好的点子会出现在以后的更新里。',
  '你好！我们已经看到你的留言。需要更多帮助的话，请随时再来提问。',
];
