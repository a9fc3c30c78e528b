import type { Texts } from '../content';
import { systemNames } from './system';

/** What a late purchase brings. */
const LATE = '晚买也能补领';

/** Texts of the funds. */
const texts: Texts = {
  30043: systemNames[43],
  30044: systemNames[44],
  3040022: systemNames[73],
  30093: systemNames[81],
  3040006: `升级领钻石，${LATE}`,
  3040002: `登试炼塔领钻石，${LATE}`,
  3040024: `闯神兽岛领钻石，${LATE}`,
  30094: `通关征战领突破石，${LATE}`,
  3040007: '购买基金后才能领取',
  3040004: '购买试炼基金后才能领取',
  3040025: '购买神兽基金后才能领取',
  30206: '等级达到',
  30208: '通关',
  3040023: '通关神兽岛',
  30211: '通关征战',
  30210: '是否花费%s元购买基金？\n全部达成可领取%s',
  200012: '升级',
  3040013: '购买基金，立即领取',
};
export default texts;
