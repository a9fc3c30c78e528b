import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { secodeToDHOrHMSStr, secondToDay } from '../../framework/common/timeTexts';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { Switch } from '../../launcher/Switch';
import { GameModel } from '../../models/GameModel';
import { UtilUI } from '../../ui/composite/UtilUI';
import type { ExpSpeedUpUI } from './ExpSpeedUpUI';
import type { IdleParam } from './HangUpEntity';
import { onBtnAdv, onBtnDia, speedUps } from './speedUps';

const COLOUR = '#cc6666';
const text = TextLanguage.getText;

/** Sells speed-ups of idle time, for example when the next pass requires a higher level. */
@BindSys(SysDefine.ExpSpeedUp)
@regClassNameSign('ExpSpeedUpEntity')
@regInterfaceSign('IS_IUpdate')
export class ExpSpeedUpEntity extends Entity<ExpSpeedUpUI, IdleParam> {
  static override genDefaultParam(): IdleParam {
    return { isLimit: false };
  }

  override prefabPath = PathDefine.uiHead.mlineAbyss.expSpeedUp_prefab;
  private passed = 0;

  override onInit(): void {
    const { view, param } = this;
    view.btnAd.node.on('click', () => void onBtnAdv(), this);
    view.btnDia.node.on('click', onBtnDia, this);
    view.btnCard.node.on('click', () => this.onBtnCard(), this);
    view.rootState.CurState = Number(param.isLimit);
    view.btnsState.CurState = Switch.isAD ? 0 : 1;
    const pass = GameModel.inst.MMLine.getPassIdTitle(param.passId ?? 0);
    view.title.text = param.isLimit ? text(Strings.s500004, pass) : text(Strings.s500035);
    this.updateView();
    this.updateSecond();
  }

  private onBtnCard(): void {
    Global.open(SysDefine.ExpSpeedUpCard);
  }

  update(dt: number): void {
    this.passed += dt;
    if (this.passed < 1) return;
    this.passed -= 1;
    this.updateSecond();
  }

  @BindIdArray([PSC.PlayerLvExp, PSC.MLineInfo, PSC.MLineSpeed, PSC.pCardInfo])
  protected onRecvPlayerInfo({ code }: Message): void {
    if (code !== 0) return;
    this.updateView();
    this.updateSecond();
  }

  private updateView(): void {
    const { view } = this;
    const { hasCard, used, limit, isFree, freeLeft, paidLeft, cost, advUsed, advMax } = speedUps();
    view.btnCard.node.active = !hasCard && Switch.isReCharge;
    view.dayLb.node.active = hasCard;
    view.dayLb.text = text(Strings.s500041, secondToDay(GameModel.inst.MMLine.getActiveTqCardOverTime()));
    view.diaTimesLb.text = hasCard
      ? text(Strings.s500042, freeLeft, paidLeft)
      : text(Strings.s500030, limit - used, limit);
    view.diaCostLb.text = isFree ? text(Strings.s2220017) : text(Strings.s500031, cost?.at(-1) ?? 0);
    view.adTimesLb.text = text(Strings.s500030, advMax - advUsed, advMax);
    UtilUI.showUsable(view.btnDia.node, used < limit);
    UtilUI.showUsable(view.btnAd.node, advUsed < advMax);
    if (this.param.limitLv === undefined) return;
    const { MRole } = GameModel.inst;
    const { level, exp } = MRole;
    const need = MRole.getNeedExpByLv(level);
    view.levelLb.text = String(level);
    view.expBar.setProgress(need > 0 ? exp / need : 1).setLabel(String(exp));
  }

  /** Shows how long the player has to wait for the required level. */
  private updateSecond(): void {
    const { limitLv } = this.param;
    if (limitLv === undefined) return;
    const { limitLb1, limitLb2 } = this.view;
    const left = GameModel.inst.MRole.getMyLevelToTargetCD(limitLv);
    const needed = text(Strings.s500023, COLOUR, limitLv);
    limitLb1.text = left > 0 ? needed : text(Strings.s500017);
    limitLb2.text = left > 0 ? text(Strings.s500024, COLOUR, secodeToDHOrHMSStr(left)) : needed;
  }
}
