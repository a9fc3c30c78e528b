import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Message } from '../../../framework/ecs/Message';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { HeroHelper } from '../../heroes/HeroHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { GameModel } from '../../../models/GameModel';
import { HERO_CHANGES } from './GiveBackTab';
import type { HeroResetTabUI } from './HeroResetTabUI';
import { OneHeroTab } from './OneHeroTab';

/** Sets a hero back to level 1 and refunds the cost of his levels. */
@BindSys(SysDefine.HeroResetTab)
@regClassNameSign('HeroResetTab')
export class HeroResetTab extends OneHeroTab<HeroResetTabUI> {
  override prefabPath = PathDefine.heroHead.optTabs.heroResetTab_prefab;
  override isOcclusion = false;

  protected override readonly request = Strings.s200380;
  protected override readonly getChoices = HeroHelper.inst.getResetHeros;
  protected override readonly rewardOf = HeroHelper.inst.getResetReward;

  override onInit(): void {
    this.view.clickReset = () => {
      if (this.chosen) void GameModel.inst.MHero.sendHeroReset(this.chosen);
      else Global.showTipId(this.request);
    };
    super.onInit();
  }

  protected override drawTarget(info: AssetInfo | null): void {
    this.view.updateTarget(info).updateUpState(info ? 1 : 0);
    this.view.costItem.updateAsset(HeroHelper.inst.getResetCost() ?? []);
  }

  @BindIdArray([PSC.heroReset, ...HERO_CHANGES])
  protected _onChange({ code }: Message): void {
    if (code === 0) this.refresh();
  }
}
