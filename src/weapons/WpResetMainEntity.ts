import { SysDefine } from '../base/SysDefine';
import type { Asset } from '../base/tables';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import { GameMgr } from '../framework/hub/GameMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import { setCostNodeByStandarAsset } from '../items/CostItemComp';
import { GameModel } from '../models/GameModel';
import { weaponHelper } from './WeaponHelper';
import { WeaponTab } from './WeaponTab';
import { WeaponAttr1 } from './widgets/WeaponAttr1';
import './WpResetMainUI';
import type { WpResetMainUI } from './WpResetMainUI';

/** Makes a weapon as it was at first; what was spent on it comes back. */
@BindSys(SysDefine.WeaponResetMain)
@regClassNameSign('WpResetMainEntity')
@regInterfaceSign('IS_IBind')
export class WpResetMainEntity extends WeaponTab<WpResetMainUI> {
  override prefabPath = PathDefine.uiHead.weapon.wp_reset_prefab;

  override onInit(): void {
    this.view.btReset.node.on('click', () => {
      if (weaponHelper.data.toAccessTip(this.#cost)) return;
      void GameMgr.inst.sendMsgToCreater(SysDefine.WeaponReset, this._wpId);
    });
  }

  get #cost(): Asset[] {
    const cost = GameModel.inst.MWeapon.getWeaponResetCost();
    return cost ? [cost] : [];
  }

  protected override showWeapon(): void {
    const { view } = this;
    const { MWeapon } = GameModel.inst;
    this.showIcon(view.wpIconUI);
    setCostNodeByStandarAsset(view.loCost, this.#cost, false);
    (MWeapon.getBaseAttrsByEid(this._wpId, false) ?? []).forEach((line, i) =>
      view.loAttrs.children[i]?.getComponent(WeaponAttr1)!.onRender(0, line),
    );
    const washed = MWeapon.getWashAttrByEid(this._wpId) ?? [];
    view.loWashAttrs.active = washed.length > 0;
    view.spNoWash.active = washed.length === 0;
    const slots = weaponHelper.data.getWashAttr(washed);
    view.loWashAttrs.children.forEach((row, i) => {
      const slot = slots[i];
      row.active = slot?.value !== undefined;
      if (slot?.value) row.getComponent(WeaponAttr1)!.onRender(0, slot.value).onRenderColor(slot.color);
    });
  }
}
