import { format } from '../../framework/common/format';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { DuelType } from '../engine/defs/DuelEnums';
import { DuelNodePool } from '../figures/DuelNodePool';
import { BuffBanner, type BuffPic } from './BuffBanner';

const KEY = 'DuelBuffSkillPic';

/** Shown when a fighter receives a buff */
@regClassNameSign(KEY)
export class DuelBuffSkillPic extends BuffBanner {
  static readonly atkBuffSkillPicAry: DuelBuffSkillPic[] = [];
  static readonly defBuffSkillPicAry: DuelBuffSkillPic[] = [];

  static shown(side: DuelType): DuelBuffSkillPic[] {
    return side === DuelType.atkDuel
      ? DuelBuffSkillPic.atkBuffSkillPicAry
      : DuelBuffSkillPic.defBuffSkillPicAry;
  }

  static create(pic: BuffPic): void {
    const row = DuelDataMgr.getHeroBuffRef(pic.buffId);
    if (!row) return;
    const banner = DuelNodePool.take(KEY, () => new DuelBuffSkillPic());
    const shown = DuelBuffSkillPic.shown(pic.type);
    shown.push(banner);
    void banner.announce(pic, format(PathDefine.buffIcon, row.icon), row.Name).finally(() => {
      shown.splice(shown.indexOf(banner), 1);
      DuelNodePool.add_obj_to_pool(KEY, banner);
    });
  }
}
