import type { Texts } from '../content';

const packs = ['60钻石', '300钻石', '680钻石', '1280钻石', '3280钻石', '6480钻石'];

/** What is sold for money: diamonds, cards and offers. */
const texts: Texts = {
  ...Object.fromEntries(packs.map((name, i) => [7135101 + i, name])),
  7135120: '周卡',
  7135121: '购买后立即获得60钻石，七天内每天再得60钻石。',
  7135122: '月卡',
  7135123: '购买后立即获得300钻石，三十天内每天再得70钻石，日常副本每天可多领取一次。',
  30040: '特权卡',
  2400001: '周卡',
  2400002: '月卡',
  2400020: '日常副本购买次数+%d',
  2400022: '未激活',
  2400041: '每日充值',
  30036: '特惠礼包',
};
export default texts;
