import { ASSET } from '../base/ASSET';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import type { BagInfo } from '../framework/hub/DefineType';
import { GameMgr } from '../framework/hub/GameMgr';
import { PathDefine } from '../framework/loader/PathDefine';
import { GameModel } from '../models/GameModel';
import type { AssetActionComp } from './AssetActionComp';
import { genAssetitem } from './AssetHelper';

/** Asks how many items to use or to sell. */
@BindSys(SysDefine.AssetAction)
@regClassNameSign('AssetActionEntity')
export class AssetActionEntity extends Entity<AssetActionComp, BagInfo> {
  override prefabPath = PathDefine.bagAssetAction;

  override onInit(): void {
    const { view, param } = this;
    view.closeListener = () => this.dispose();
    view.confirmListener = (amount) => this.confirm(amount * (param.costRate ?? 1));
    view.setResInfo(param);
  }

  private confirm(num: number): void {
    const { resInfo, useAndGetReward, onClickConfirm } = this.param;
    const { proId, subId } = resInfo;
    const item = genAssetitem(proId, subId, resInfo.num);
    const { MMBag } = GameModel.inst;
    if (onClickConfirm) onClickConfirm(num);
    else if (useAndGetReward) void MMBag.use(item, num);
    else if (proId === ASSET.equip) void GameMgr.inst.sendMsgToServer(PSC.saleEquip, { id: subId, num });
    else void MMBag.salePros(item, num);
    this.dispose();
  }
}
