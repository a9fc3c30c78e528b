import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindIdArray } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { isOpen } from '../../../models/ask';
import { BindSysOpen } from '../../../models/CheckOpenModelSys';
import { BaseRedModel } from '../../../navigation/BaseRedModel';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import { ST } from '../../tasks/TaskDefine';
import { HeroRecommendHelper } from './HeroRecommendHelper';

const { keys } = Red;

/** Lights the dots of recommended teams that the player has collected. */
@regClassNameSign('RedModelHeroRecommend')
export class RedModelHeroRecommend extends BaseRedModel {
  @BindSysOpen(SysDefine.S108)
  override checkAllRed(): void {
    const isThere = isOpen(SysDefine.S108);
    for (const { ID, StageID } of HeroRecommendHelper.getAllCfgs()) {
      const waits = isThere && HeroRecommendHelper.getRewardST(ID) === ST.canget;
      light(
        keys['heroRecommendReward{0}'],
        waits,
        [ID],
        [
          { k: keys['heroRecommendStage{0}'], values: [StageID] },
          { k: keys['heroRecommendId{0}'], values: [ID] },
        ],
      );
    }
  }

  @BindIdArray([PSC.HeroRecommendInfo, PSC.HeroRecommendReward, PSC.IncrHeroMaps, PSC.pushHeroMaps])
  protected _onChange(): void {
    this.checkAllRed();
  }
}
