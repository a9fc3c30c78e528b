import { PSC } from '../../../base/PSC';
import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import type { CoinFingerRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { ClockTask } from '../../../framework/containers/ClockTask';
import { ClockTaskMgr } from '../../../framework/containers/ClockTaskMgr';
import { BindId } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Reply } from '../../../framework/hub/GameMgr';
import { ask, isOpen } from '../../../models/ask';
import { BaseModel } from '../../../models/BaseModel';
import { BindSysOpen } from '../../../models/CheckOpenModelSys';
import { GameModel } from '../../../models/GameModel';
import { secondsNow } from '../../../models/serverClock';
import { light } from '../../../navigation/light';
import { Red } from '../../../navigation/Red';
import { canBuyCoins, FREE_GEAR, freeAgainAt } from '../rules/coinPurchase';

/** Seconds to wait in addition, since the server's clock may be a little behind. */
const GRACE = 3;

/**
 * Purchases of coins, in several sizes ("gears"). The first gear is free at intervals, the others cost diamonds and
 * have a daily limit.
 */
@regClassNameSign('ModelFinger')
export class ModelFinger extends BaseModel {
  /** For the first gear, when it was last used, in seconds; for each other one, how often. */
  private _state?: number[];

  @BindSysOpen(SysDefine.S33)
  sendInfo(): void {
    if (isOpen(SysDefine.S33)) void ask(PSC.FingerInfo);
  }

  @BindId(PSC.FingerInfo)
  protected _onInfo({ sMsg }: Reply<PSC.FingerInfo>): void {
    this._state = [...(sMsg?.states ?? [])];
    this.red();
  }

  @BindId(PSC.BuyCoin)
  protected _onBuy({ sMsg }: Reply<PSC.BuyCoin>): void {
    if (!sMsg) return;
    // The answer only tells the state of one gear: the others are still unknown.
    if (!this._state) return this.sendInfo();
    const gear = sMsg.idx - 1;
    this._state[gear] = sMsg.state;
    if (gear === FREE_GEAR) this.red();
  }

  /** The gears, each with its price. */
  getRaw(): readonly CoinFingerRow[] {
    return RefDataMgr.inst.getRefData(Ref.CoinFinger) ?? [];
  }

  getState(gear: number): number {
    return this._state?.[gear] ?? -1;
  }

  /** Seconds until the free gear can be used again; it is free at 0 and below. */
  gearFreeCD(): number {
    return this.freeFrom - secondsNow();
  }

  private get freeFrom(): number {
    return freeAgainAt(this.getState(FREE_GEAR));
  }

  gearHasBuyTime(gear: number): boolean {
    return (this.getRaw()[gear]?.time ?? 0) > this.getState(gear);
  }

  gearHasBuy(gear: number): boolean {
    const row = this.getRaw()[gear];
    return row !== undefined && canBuyCoins(row, GameModel.inst.MMBag.diamond);
  }

  red(): void {
    const due = this.freeFrom + GRACE;
    const isFree = due < secondsNow();
    light(Red.keys.fingerFree, isFree);
    if (!isFree) ClockTaskMgr.inst.addTask(new ClockTask(due, 'Finger', this, () => this.sendInfo()));
  }
}
