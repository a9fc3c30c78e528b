import { ArmyPost } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Prefab } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { Tick } from '../../framework/ecs/Tick';
import { onTimeStyle } from '../../framework/common/timeTexts';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { ArmyHelper } from './ArmyHelper';
import type { ArmySettingView } from './ArmySettingView';

/** The guild's settings: who may join, and its flag. An officer's changes are sent when the screen closes. */
@BindSys(SysDefine.ArmySetting)
@regClassNameSign('ArmySettingEntity')
export class ArmySettingEntity extends Entity<ArmySettingView> {
  override prefabPath = PathDefine.uiHead.army.armySetting_prefab;
  /** Only the settings that this player has changed. */
  private chosen: { joinType?: number; joinLv?: number; flag?: number } = {};
  private hasLeft = false;

  private get model() {
    return GameModel.inst.MArmy;
  }

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.army.armySign_prefab, Prefab);
  }

  override onInit(): void {
    this.view.clickExit = () => this.quit();
    this.view.clickDissolve = () => this.dissolve();
  }

  override onEnter(): void {
    const army = this.model.getArmyCopy();
    if (!army) return;
    const { view, model } = this;
    const { settingLayout: layout } = view;
    layout.setPost(model.post);
    layout.openNameEb(false);
    layout.setNameEb(army.name);
    layout.setJoinType(army.joinType);
    layout.setJoinLv(army.joinLv);
    layout.setFlag(army.flag);
    layout.onJoinTypeSelected = (joinType) => (this.chosen.joinType = joinType);
    layout.onJoinLvChange = (joinLv) => (this.chosen.joinLv = joinLv);
    layout.onFlagSelected = (index) => (this.chosen.flag = index + 1);
    const isEnding = ArmyHelper.getDissolveCountDown() > 0;
    view.postState.CurState = model.post === ArmyPost.LEADER ? (isEnding ? 2 : 1) : 0;
    this.startClock();
  }

  override onEnable(): void {
    this.startClock();
  }

  override onDestroy(): void {
    const { joinType, joinLv, flag } = this.chosen;
    if (!this.hasLeft) void this.model.sendArmySet(joinType, joinLv, flag);
  }

  private startClock(): void {
    Tick.schedule(this, this.showTime, 1);
    this.showTime();
  }

  private showTime(): void {
    const left = ArmyHelper.getDissolveCountDown();
    if (left > 0) this.view.dissolveTimeLb.text = onTimeStyle(left);
    else Tick.unschedule(this, this.showTime);
  }

  private quit(): void {
    this.ask(Strings.s3100091, () => void this.model.sendQuitArmy());
  }

  /** Begins the dissolution after a question, or cancels it without one. */
  private dissolve(): void {
    if (ArmyHelper.getDissolveCountDown() > 0) return void this.model.sendArmyDissolve();
    const isAlone = this.model.getArmyMemberCnt() === 1;
    this.ask(isAlone ? Strings.s3100131 : Strings.s3100071, () => void this.model.sendArmyDissolve());
  }

  private ask(content: number, confirmBtnCb: () => void): void {
    const title = TextLanguage.getText(Strings.s2200031);
    Global.showDialogView({ title, content: TextLanguage.getText(content), isDoubleBtn: true, confirmBtnCb });
  }

  @BindIdArray([PSC.PushLeaveArmy, PSC.PushArmyOther, PSC.ArmyDissolve])
  protected _onLeft({ code }: Message): void {
    if (code !== 0) return;
    this.hasLeft = true;
    this.dispose();
  }
}
