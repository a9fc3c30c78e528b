import { ASSET } from '../../base/ASSET';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import type { Asset } from '../../base/tables';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { onTimeStyle } from '../../framework/common/timeTexts';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetHelp, genAssetInfo } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import type { WarOption } from './rules/windows';
import type { WarClearCDUI } from './WarClearCDUI';

/** The screen was opened without a workshop to take afterwards. */
const NONE = -1;

/** Sells the end of the waiting time after a capture, then continues with the capture that was waiting. */
@BindSys(SysDefine.WarClearCD)
@regClassNameSign('WarClearCDEntity')
@regInterfaceSign('IS_IUpdate')
export class WarClearCDEntity extends Entity<WarClearCDUI, [wsId: number, optionType?: WarOption]> {
  override prefabPath = PathDefine.uiHead.warGame.clearCD_prefab;
  private price: Asset | undefined;

  private get mode() {
    return GameModel.inst.MWar;
  }

  override onEnter(): void {
    const { btnCancel, btnConfirm } = this.view;
    btnCancel.node.on('click', () => this.dispose(), this);
    btnConfirm.node.on('click', () => this.confirm(), this);
    this.fill();
    this.update();
  }

  private fill(): void {
    const { view, mode } = this;
    const { clearCD, clearCDCost } = mode.getParamCfg();
    const used = mode.getUsedClearTimes();
    this.price = clearCDCost[used];
    if (this.price) {
      const { iconUrl, num } = genAssetInfo(...this.price);
      for (const picture of [view.costIcon, view.costIcon2]) void picture.url(this, iconUrl);
      for (const label of [view.label_num, view.costLb]) label.text = String(num);
    }
    view.timesLb.text = String(clearCD - used);
  }

  update(): void {
    this.view.countDownLb.text = onTimeStyle(this.mode.getClearCD());
  }

  private confirm(): void {
    const { price, mode } = this;
    // The waiting time has ended by itself: nothing has to be paid.
    if (mode.getClearCD() === 0) return this.goOn();
    if (!price || mode.getUsedClearTimes() >= mode.getParamCfg().clearCD) return;
    if (AssetHelp.getAssetHas(...price) < AssetHelp.getAssetNum(price))
      return Global.showLackResView([ASSET.diamond, 1]);
    void GameMgr.inst.sendMsgToServer(PSC.WarClear);
  }

  @BindId(PSC.WarClear)
  protected _onClear({ code }: Message): void {
    if (code === 0) this.goOn();
  }

  /** On a new day the price starts again at the lowest. */
  @BindId(PSC.WarSelfInfo)
  protected _onChange({ code }: Message): void {
    if (code === 0) this.fill();
  }

  private goOn(): void {
    const [wsId] = this.param;
    if (wsId !== NONE) void GameMgr.inst.sendMsgToServer(PSC.WarDefInfo, { wsId });
    this.dispose();
  }
}
