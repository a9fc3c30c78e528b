import { SysDefine } from '../base/SysDefine';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import { PathDefine } from '../framework/loader/PathDefine';
import { genAssetInfoAry } from '../items/AssetHelper';
import { setCostNodeByStandarAsset } from '../items/CostItemComp';
import { GameModel } from '../models/GameModel';
import './WpResetUI';
import type { WpResetUI } from './WpResetUI';

/** Tells what a reset gives back, and asks once more. */
@BindSys(SysDefine.WeaponReset)
@regClassNameSign('WpResetEntity')
@regInterfaceSign('IS_IBind')
export class WpResetEntity extends Entity<WpResetUI, number> {
  override prefabPath = PathDefine.uiHead.weapon.wp_reset_tip_prefab;

  override onInit(): void {
    const { view, param: wpId } = this;
    const { MWeapon } = GameModel.inst;
    view.content.setListNum(genAssetInfoAry(MWeapon.calcResetRewards(wpId)));
    const cost = MWeapon.getWeaponResetCost();
    setCostNodeByStandarAsset(view.costsNode, cost ? [cost] : []);
    view.resetBt.node.on('click', () => {
      void MWeapon.sendReset(wpId);
      this.dispose();
    });
  }
}
