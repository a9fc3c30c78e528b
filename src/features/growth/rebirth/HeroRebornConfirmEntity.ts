import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { HeroHelper } from '../../heroes/HeroHelper';
import { AssetHelp, getAssetClickTipFunc, renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { Hero } from '../../../items/builders';
import { closesWithHero } from '../../heroes/closesWithHero';
import { GameModel } from '../../../models/GameModel';
import type { HeroRebornConfirmUI } from './HeroRebornConfirmUI';

/** Asks before a hero is turned back, and shows what the player gets. */
@BindSys(SysDefine.HeroRebornConfirm)
@closesWithHero((screen: HeroRebornConfirmEntity) => screen.param.eid)
@regClassNameSign('HeroRebornConfirmEntity')
export class HeroRebornConfirmEntity extends Entity<HeroRebornConfirmUI, { eid: number }> {
  override prefabPath = PathDefine.heroHead.optTabs.HeroRebornConfirm_prefab;
  private rewards: AssetInfo[] = [];

  override onInit(): void {
    const { view } = this;
    view.list.tmpGenFunc = () => AssetHelp.createListItem();
    view.list.renderEvent = (row, i) => renderAsset(row, this.rewards[i]);
    view.list.selectedEvent = (_row, i) => getAssetClickTipFunc(this.rewards[i])?.();
    view.clickCancel = () => this.dispose();
    view.clickConfirm = () => {
      void GameModel.inst.MHero.sendHeroReborn(this.param.eid);
      this.dispose();
    };
  }

  override onEnable(): void {
    // For a hero on the altar, refunds only his own levels, not those that the altar lends him.
    this.rewards = HeroHelper.inst.getRebornReward(Hero.genDetailWithEid(this.param.eid, true));
    this.view.list.numItems = this.rewards.length;
  }
}
