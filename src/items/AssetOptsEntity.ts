import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { Strings } from '../framework/common/Strings';
import { TextLanguage } from '../framework/common/TextLanguage';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { GameMgr } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { PathDefine } from '../framework/loader/PathDefine';
import { genAssetInfo } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import type { BoxOpts } from './AssetOptItemComp';
import type { AssetOptsComp } from './AssetOptsComp';
import { genAssetKeyByArray } from './BagHelper';
import { Box } from './builders';

/** Lets the player choose one of the rewards of a box. */
@BindSys(SysDefine.AssetOpt)
@regClassNameSign('AssetOptsEntity')
export class AssetOptsEntity extends Entity<AssetOptsComp, AssetInfo> {
  override prefabPath = PathDefine.bagAssetOpt;
  private options: BoxOpts[] = [];

  override onInit(): void {
    const { view, param } = this;
    const row = Box.getRaw(genAssetKeyByArray([param.proId, param.subId, param.num]));
    this.options = (row?.reward ?? []).map((reward, i) => ({
      index: i + 1,
      isCheck: false,
      resInfo: genAssetInfo(...reward),
    }));
    view.onCheckListener = (index) => this.check(index);
    view.onConfirmListener = (amount) => this.confirm(amount);
    view.setShowListData(this.options);
    view.setTitle(param.name);
    view.setProgress(1, param.num);
    this.showChoice();
  }

  /** Chooses an option, or cancels the choice on a second tap. */
  private check(index: number): void {
    for (const option of this.options) option.isCheck = option.index === index && !option.isCheck;
    this.view.cancleCheck();
    this.showChoice();
  }

  private showChoice(): void {
    const count = this.options.filter(({ isCheck }) => isCheck).length;
    this.view.setLb(`${TextLanguage.getText(Strings.s2220016)}${count}/1`);
  }

  private confirm(num: number): void {
    const chosen = this.options.find(({ isCheck }) => isCheck);
    if (!chosen) return Global.showTipId(Strings.s2220016);
    const { proId, subId } = this.param;
    const data = [{ proId, subId, num, v: 0, param: chosen.index }];
    void GameMgr.inst.sendMsgToServer(PSC.useMany, { data });
    this.dispose();
  }
}
