import { format } from '../../framework/common/format';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { DuelNodePool } from '../figures/DuelNodePool';
import { SideCounts } from '../figures/SideCounts';
import { BuffBanner, type BuffPic } from './BuffBanner';

const KEY = 'DuelBuffSkillPic';

/** Shown when a fighter receives a buff */
@regClassNameSign(KEY)
export class DuelBuffSkillPic extends BuffBanner {
  static readonly shown = new SideCounts();

  static create(pic: BuffPic): void {
    const row = DuelDataMgr.getHeroBuffRef(pic.buffId);
    if (!row) return;
    const banner = DuelNodePool.take(KEY, () => new DuelBuffSkillPic());
    DuelBuffSkillPic.shown.add(pic.type, 1);
    void banner.announce(pic, format(PathDefine.buffIcon, row.icon), row.Name).finally(() => {
      DuelBuffSkillPic.shown.add(pic.type, -1);
      DuelNodePool.add_obj_to_pool(KEY, banner);
    });
  }
}
