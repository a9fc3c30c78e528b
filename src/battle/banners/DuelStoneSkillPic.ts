import { format } from '../../framework/common/format';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { DuelType } from '../engine/defs/DuelEnums';
import { DuelNodePool } from '../figures/DuelNodePool';
import { BuffBanner, type BuffPic } from './BuffBanner';

const KEY = 'DuelStoneSkillPic';

/** Shown when the skill of a hero's stone strikes */
@regClassNameSign(KEY)
export class DuelStoneSkillPic extends BuffBanner {
  static readonly atkStoneSkillPicAry: DuelStoneSkillPic[] = [];
  static readonly defStoneSkillPicAry: DuelStoneSkillPic[] = [];

  static shown(side: DuelType): DuelStoneSkillPic[] {
    return side === DuelType.atkDuel
      ? DuelStoneSkillPic.atkStoneSkillPicAry
      : DuelStoneSkillPic.defStoneSkillPicAry;
  }

  static create(pic: BuffPic): void {
    const skill = DuelDataMgr.getSkillRef(pic.buffId);
    if (!skill) return;
    const icon = format(PathDefine.heroIconStone, `hero_stone_${skill.c}`);
    const banner = DuelNodePool.take(KEY, () => new DuelStoneSkillPic());
    const shown = DuelStoneSkillPic.shown(pic.type);
    shown.push(banner);
    void banner.announce(pic, icon, skill.b).finally(() => {
      shown.splice(shown.indexOf(banner), 1);
      DuelNodePool.add_obj_to_pool(KEY, banner);
    });
  }
}
