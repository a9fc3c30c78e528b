import type { Texts } from '../content';
import { ruinBoxes } from '../tables/ruinExplorers';
import { systemNames } from './system';

const texts: Texts = {
  7177001: systemNames[95],
  7177002:
    '三名挖掘者的棋子离开棋盘时会挖出宝箱，品质越高宝箱越多。活动期间每次的棋盘都一样，多试几种走法吧。',
  7177003: `步数用完后打开宝箱：每位挖掘者每${ruinBoxes.boxesAPrize}个宝箱里有一份奖励。`,
  7177004: '黄昏遗迹',
  7177005: '月下遗迹',
  3192412: '铲子不足，完成任务或前往商店获取',
  3192415: '探险指南',
  3192420: '现在离开不会获得宝箱，消耗的铲子也不会返还。确定离开吗？',
  4040852: '商店暂未开放',
};
export default texts;
