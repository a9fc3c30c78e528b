import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { weaponHelper } from './WeaponHelper';
import { WeaponTab } from './WeaponTab';
import type { WpResetMainUI } from './WpResetMainUI';

/** Resets a weapon to its first levels and attributes, and refunds their cost. */
@BindSys(SysDefine.WeaponResetMain)
@regClassNameSign('WpResetMainEntity')
export class WpResetMainEntity extends WeaponTab<WpResetMainUI> {
  override prefabPath = PathDefine.uiHead.weapon.wp_reset_prefab;

  override onInit(): void {
    this.view.onClickReset = () => this._onClickReset();
  }

  private get cost(): Asset[] {
    const cost = GameModel.inst.MWeapon.getWeaponResetCost();
    return cost ? [cost] : [];
  }

  protected override _onRefreshView(): void {
    const { view } = this;
    const { MWeapon } = GameModel.inst;
    this.onRenderWeaponItem(view.wpIconUI);
    view.onRenderCost(this.cost);
    view.onRenderAttr(MWeapon.getBaseAttrsByEid(this._wpId, false) ?? []);
    view.onRenderWashAttr(weaponHelper.data.getWashAttr(MWeapon.getWashAttrByEid(this._wpId) ?? []));
  }

  private _onClickReset(): void {
    // The arrows and the last reset lead to weapons that can't be reset.
    if (!weaponHelper.constant.isCanReset(this._wpId) || weaponHelper.data.toAccessTip(this.cost)) return;
    Global.open(SysDefine.WeaponReset, this._wpId);
  }
}
