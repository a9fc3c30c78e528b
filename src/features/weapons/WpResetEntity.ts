import { SysDefine } from '../../base/SysDefine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfoAry } from '../../items/AssetHelper';
import { setCostNodeByStandarAsset } from '../../items/CostItemComp';
import { GameModel } from '../../models/GameModel';
import type { WpResetUI } from './WpResetUI';
import { listRewards } from '../../ui/common/listRewards';

/** Asks before a reset, and shows what the player gets back. */
@BindSys(SysDefine.WeaponReset)
@regClassNameSign('WpResetEntity')
export class WpResetEntity extends Entity<WpResetUI, number> {
  override prefabPath = PathDefine.uiHead.weapon.wp_reset_tip_prefab;

  override onInit(): void {
    this.view.onResetClick = () => this._onResetClick();
    this._onRefreshRewards();
    this._onRefreshCost();
  }

  private _onRefreshRewards(): void {
    listRewards(this.view.content, genAssetInfoAry(GameModel.inst.MWeapon.calcResetRewards(this.param)));
  }

  private _onRefreshCost(): void {
    const cost = GameModel.inst.MWeapon.getWeaponResetCost();
    setCostNodeByStandarAsset(this.view.costsNode, cost ? [cost] : []);
  }

  private _onResetClick(): void {
    void GameModel.inst.MWeapon.sendReset(this.param);
    this.dispose();
  }
}
