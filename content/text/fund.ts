import type { Texts } from '../content';
import { systemNames } from './system';

/** Texts of the funds. */
const texts: Texts = {
  30043: systemNames[43],
  30044: systemNames[44],
  3040022: systemNames[73],
  30093: systemNames[81],
  3040006: '提升等级，领取海量钻石',
  3040002: '挑战试炼塔，领取海量钻石',
  3040024: '探索神兽岛，领取海量钻石',
  30094: '征战四方，领取海量突破石',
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
