import { format } from '../../framework/common/format';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { DuelNodePool } from '../figures/DuelNodePool';
import { SideCounts } from '../figures/SideCounts';
import { BuffBanner, type BuffPic } from './BuffBanner';

const KEY = 'DuelStoneSkillPic';

/** Shown when the skill of a hero's stone strikes */
@regClassNameSign(KEY)
export class DuelStoneSkillPic extends BuffBanner {
  static readonly shown = new SideCounts();

  static create(pic: BuffPic): void {
    const skill = DuelDataMgr.getSkillRef(pic.buffId);
    if (!skill) return;
    const icon = format(PathDefine.heroIconStone, `hero_stone_${skill.c}`);
    const banner = DuelNodePool.take(KEY, () => new DuelStoneSkillPic());
    DuelStoneSkillPic.shown.add(pic.type, 1);
    void banner.announce(pic, icon, skill.b).finally(() => {
      DuelStoneSkillPic.shown.add(pic.type, -1);
      DuelNodePool.add_obj_to_pool(KEY, banner);
    });
  }
}
