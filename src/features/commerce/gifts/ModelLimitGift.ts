import { ATYPE } from '../../../base/ATYPE';
import { FREE } from '../../../base/Define';
import { PSC } from '../../../base/PSC';
import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import type { Asset, CfgTimelimitedgiftRow, ChargeRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { BindId } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { BaseModel } from '../../../models/BaseModel';
import { BindActClose, BindActOpen } from '../../../models/CheckOpenModelSys';
import { GameModel } from '../../../models/GameModel';
import { secondsNow } from '../../../models/serverClock';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import { ChargeHelper } from '../ChargeHelper';
import { isUnlocked } from '../rules/gifts';

export enum eGiftState {
  Unlocked = 0,
  CanBuy = 1,
  Buyed = 2,
  Locked = 3,
}

/** An event with a chain of gifts: each one that is taken opens the next. */
@regClassNameSign('ModelLimitGift')
export class ModelLimitGift extends BaseModel {
  /** The gift that the screen shows. */
  selectId = -1;
  /** Ids of the gifts taken, in that order. */
  buys: readonly number[] = [];

  @BindActOpen(ATYPE.Timelimitedgift)
  sendLimitGiftInfo() {
    return GameMgr.inst.sendMsgToServer(PSC.LimitGiftInfo, { aid: this.getActId() });
  }

  @BindActClose(ATYPE.Timelimitedgift)
  protected _onActClose(): void {
    this.light(false);
  }

  sendLimitGiftFree(id: number) {
    return GameMgr.inst.sendMsgToServer(PSC.LimitGiftFree, { aid: this.getActId(), id });
  }

  @BindId(PSC.LimitGiftInfo)
  protected _onInfo({ sMsg }: Reply<PSC.LimitGiftInfo>): void {
    this.buys = sMsg?.buys ?? [];
    this.light(this.IsRed());
  }

  @BindId(PSC.LimitGiftFree)
  protected _onFree({ sMsg }: Reply<PSC.LimitGiftFree>): void {
    if (!sMsg) return;
    this.buys = [...this.buys, sMsg.id];
    Global.showRewardServeView(sMsg.adds);
    this.light(false);
  }

  private light(on: boolean): void {
    light(Red.keys['system{0}'], on, [SysDefine.S105]);
  }

  // ---------------------------------------------------------------- the gifts

  getCfgArr(): readonly CfgTimelimitedgiftRow[] {
    return RefDataMgr.inst.getRefData(Ref.cfgTimelimitedgift) ?? [];
  }

  /** The row of the selected gift. */
  getLimitGiftCfg(): CfgTimelimitedgiftRow | undefined {
    return this.getCfgArr().find(({ id }) => id === this.selectId);
  }

  getSelectGiftItems(): readonly Asset[] {
    return this.getLimitGiftCfg()?.item ?? [];
  }

  getChargeCfg(): ChargeRow | undefined {
    return ChargeHelper.getChargeInfoById(this.getLimitGiftCfg()?.chargeId ?? 0);
  }

  getGiftState(id: number): eGiftState {
    if (this.buys.includes(id)) return eGiftState.Buyed;
    return isUnlocked(this.buys, id) ? eGiftState.CanBuy : eGiftState.Locked;
  }

  /** Whether no gift is left to take. */
  isAllBuyed(): boolean {
    return this.getCfgArr().every(({ id }) => this.getGiftState(id) !== eGiftState.CanBuy);
  }

  /** The gift to select at first: the first that can be taken, else the last. */
  getDefaultSelectId(): [id: number, index: number] {
    const rows = this.getCfgArr();
    const found = rows.findIndex(({ id }) => this.getGiftState(id) === eGiftState.CanBuy);
    const index = found < 0 ? rows.length - 1 : found;
    return [rows[index]?.id ?? -1, index];
  }

  /** Whether a free gift can be taken. */
  IsRed(): boolean {
    return this.getCfgArr().some(
      ({ id, chargeId }) => chargeId === FREE && this.getGiftState(id) === eGiftState.CanBuy,
    );
  }

  // ---------------------------------------------------------------- the event

  /** The id of the event, 0 when there is none. */
  getActId(): number {
    return GameModel.inst.MAct.getActByAtype(ATYPE.Timelimitedgift)[0]?.aid ?? 0;
  }

  /** Seconds until the event ends. */
  getTime(): number {
    const { MAct } = GameModel.inst;
    const [activity] = MAct.getActByAtype(ATYPE.Timelimitedgift);
    return activity ? Math.max(activity.endTime - secondsNow(), 0) : 0;
  }

  IsOpenAct(): boolean {
    return GameModel.inst.MAct.isActOpen(ATYPE.Timelimitedgift);
  }
}
