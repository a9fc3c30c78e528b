import { PSC } from '../../../base/PSC';
import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import type { FirstCharge6Row } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { BindId } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { eBuyState } from '../../../framework/hub/DefineUI';
import { GameMgr, type Reply } from '../../../framework/hub/GameMgr';
import { ask } from '../../../models/ask';
import { BaseModel } from '../../../models/BaseModel';
import { BindSysOpen } from '../../../models/CheckOpenModelSys';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import { SystemOpen } from '../../../navigation/SystemOpen';
import type { Rec } from '../../../net/schema/fields';
import { UtilUI } from '../../../ui/composite/UtilUI';

type Offer = Rec<'FirstRechargeOffer'>;

/** Ids of the two offers: one starts with a first purchase, the other after spending `GOAL` yuan in all. */
const BOUGHT = 1;
const REACHED = 2;
const GOAL = 100;
const DAYS = 7;

/** Seven days of rewards for a first purchase, and as many for spending a larger sum. */
@regClassNameSign('ModelNewFirstRechange')
export class ModelNewFirstRechange extends BaseModel {
  /** The offer that the screen shows. */
  CurId = BOUGHT;
  private readonly infos = new Map<number, Offer>();

  @BindSysOpen(SysDefine.S109, true)
  sendTyroNewInfo() {
    return ask(PSC.TyroNewInfo);
  }

  /** Takes the reward of a day, counted from 1. */
  sendTyroNewGain(day: number) {
    return GameMgr.inst.sendMsgToServer(PSC.TyroNewGain, { id: this.CurId, index: day });
  }

  @BindId(PSC.TyroNewInfo)
  protected _onInfo({ sMsg }: Reply<PSC.TyroNewInfo>): void {
    for (const info of sMsg?.infos ?? []) this.infos.set(info.id, info);
    this.updateRed();
  }

  @BindId(PSC.TyroNewGain)
  protected _onGain({ sMsg }: Reply<PSC.TyroNewGain>): void {
    const info = sMsg && this.getInfo(sMsg.id);
    if (!info) return;
    info.gains = sMsg.gains;
    UtilUI.showReward(sMsg.adds);
    this.updateRed();
  }

  getInfo(id: number): Offer | undefined {
    return this.infos.get(id);
  }

  getCurrentInfo(): Offer | undefined {
    return this.getInfo(this.CurId);
  }

  getCurrentInfoRmb(): number {
    return this.getCurrentInfo()?.aRmb ?? 0;
  }

  getCfgItem(id = this.CurId): FirstCharge6Row | undefined {
    return RefDataMgr.inst.getRefDic(Ref.FirstCharge6)?.get(id);
  }

  getFirstCfgItem(): FirstCharge6Row | undefined {
    return this.getCfgItem(BOUGHT);
  }

  getState(day: number, id = this.CurId): eBuyState {
    const info = this.getInfo(id);
    if (!info?.num) return eBuyState.Locked;
    if (info.gains.includes(day)) return eBuyState.Geted;
    return day <= info.num ? eBuyState.CanGet : eBuyState.Locked;
  }

  /** The first day whose reward can be taken, else -1. */
  getCanGetDay(id = this.CurId): number {
    for (let day = 1; day <= DAYS; day++) if (this.getState(day, id) === eBuyState.CanGet) return day;
    return -1;
  }

  IsBuyed(): boolean {
    return (this.getInfo(BOUGHT)?.num ?? 0) > 0;
  }

  IsOver100(): boolean {
    return (this.getInfo(REACHED)?.aRmb ?? 0) >= GOAL;
  }

  isCanReward(id: number): boolean {
    if (id === BOUGHT) return this.IsBuyed();
    return (this.getInfo(id)?.aRmb ?? 0) >= (this.getCfgItem(id)?.chargeNum ?? Infinity);
  }

  /** Whether any reward of any offer is still to be taken. */
  IsOpen(): boolean {
    if (this.infos.size === 0) return true;
    return [...this.infos.values()].some(
      ({ id, gains }) => gains.length < (this.getCfgItem(id)?.dayReward.length ?? 0),
    );
  }

  /** Whether the first purchase was made, so that other offers may appear. */
  isLostGiftOver(): boolean {
    return this.IsBuyed();
  }

  updateRed(): void {
    const isRed =
      SystemOpen.checkSysOpen(SysDefine.S109) &&
      [...this.infos.keys()].some((id) => this.isCanReward(id) && this.getCanGetDay(id) > 0);
    light(Red.keys['system{0}'], isRed, [SysDefine.S109]);
  }
}
