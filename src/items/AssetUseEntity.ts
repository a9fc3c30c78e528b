import { ASSET } from '../base/ASSET';
import { SysDefine } from '../base/SysDefine';
import { Strings } from '../framework/common/Strings';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import type { BagInfo } from '../framework/hub/DefineType';
import { Global } from '../framework/hub/Global';
import { PathDefine } from '../framework/loader/PathDefine';
import { GameModel } from '../models/GameModel';
import { ItemSubType } from '../framework/hub/AssetDefine';
import { genAssetitem } from './AssetHelper';
import type { AssetUseComp } from './AssetUseComp';

/** Offers to use or sell an item of the bag. */
@BindSys(SysDefine.AssetUse)
@regClassNameSign('AssetUseEntity')
export class AssetUseEntity extends Entity<AssetUseComp, BagInfo> {
  override prefabPath = PathDefine.bagAssetUse;

  override onInit(): void {
    const { view, param } = this;
    view.setShowState(param.useAndGetReward, param.saleAndGetReward);
    view.setResInfo(param.resInfo);
    view.useListener = () => this.use();
    view.saleListener = () => this.askAmount({ ...param, useAndGetReward: undefined });
  }

  private use(): void {
    const { resInfo, costRate = 1, param } = this.param;
    const { proId, subId, num } = resInfo;
    if (proId === ASSET.item && subId === ItemSubType.CountryHero) {
      const countries = ((param ?? []) as readonly (readonly number[])[]).map(([country]) => country);
      Global.open(SysDefine.AssetSelect, countries);
      return this.dispose();
    }
    const count = Math.floor(num / costRate);
    if (count === 0) return Global.showTipId(Strings.s70013);
    if (count > 1) return this.askAmount({ ...this.param, saleAndGetReward: undefined });
    void GameModel.inst.MMBag.use(genAssetitem(proId, subId, num), costRate);
    this.dispose();
  }

  private askAmount(info: BagInfo): void {
    Global.open(SysDefine.AssetAction, info);
    this.dispose();
  }
}
