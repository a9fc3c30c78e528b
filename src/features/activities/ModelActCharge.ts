import { ATYPE } from '../../base/ATYPE';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import type { ActDrechargeRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { BaseModel } from '../../models/BaseModel';
import { BindActClose, BindActOpen, BindActsOpen } from '../../models/CheckOpenModelSys';
import { GameModel } from '../../models/GameModel';
import { Red } from '../../navigation/Red';
import type { Rec } from '../../net/schema/fields';
import { ActivityHelper } from './ActivityHelper';
import { readConfig, rowsOfConfig } from './readConfig';

/** The offer of one day, or the box after the last day. */
export type RechargeDay = Omit<ActDrechargeRow, 'act'>;

/** Activities with a small purchase each day, and a box after all of them. */
@regClassNameSign('ModelActCharge')
export class ModelActCharge extends BaseModel {
  private readonly _actMap = new Map<number, Rec<'ActivityRecharge'>>();
  private readonly _cfgMap = new Map<number, readonly RechargeDay[]>();

  @BindActOpen(ATYPE.Recharge)
  protected _recvOpen(atype: ATYPE, aid: number): void {
    const record = GameModel.inst.MAct.getAct(atype, aid);
    if (!record) return;
    this._cfgMap.set(aid, rowsOfConfig<RechargeDay>(record));
    this.sendInfo([aid]);
  }

  @BindActsOpen(ATYPE.ActRecharge)
  protected _recvNewOpen(atype: ATYPE, aids: number[]): void {
    for (const aid of aids) {
      const record = GameModel.inst.MAct.getAct(atype, aid);
      if (!record) continue;
      const set = Number(readConfig(record));
      const rows = RefDataMgr.inst.getRefData(Ref.ActDrecharge) ?? [];
      this._cfgMap.set(
        aid,
        rows.filter(({ act }) => act === set),
      );
    }
    this.sendInfo(aids);
  }

  @BindActClose(ATYPE.Recharge)
  @BindActClose(ATYPE.ActRecharge)
  protected _recvClose(_atype: ATYPE, aid: number): void {
    this._actMap.delete(aid);
    this._cfgMap.delete(aid);
  }

  sendInfo(aids: number[]) {
    return GameMgr.inst.sendMsgToServer(PSC.ActRechargeInfo, { aids });
  }

  @BindId(PSC.ActRechargeInfo)
  protected _onInfo({ sMsg }: Reply<PSC.ActRechargeInfo>): void {
    for (const act of sMsg?.acts ?? []) {
      this._actMap.set(act.aid, act);
      this.updateLimitRechargRed(act.aid);
    }
  }

  sendReward(aid: number) {
    return GameMgr.inst.sendMsgToServer(PSC.ActRechargeReward, { aid });
  }

  @BindId(PSC.ActRechargeReward)
  protected _onReward({ sMsg }: Reply<PSC.ActRechargeReward>): void {
    void Global.showRewardServeView(sMsg?.adds ?? []);
  }

  getChargeCfgs(aid: number): readonly RechargeDay[] {
    return this._cfgMap.get(aid) ?? [];
  }

  /** Number of days whose offer was bought. */
  getChargeDay(aid: number): number {
    return this._actMap.get(aid)?.days ?? 0;
  }

  /** 1 once today's offer was bought, else 0. */
  getChargeToday(aid: number): number {
    return this._actMap.get(aid)?.isbuy ?? 0;
  }

  /** Whether the box can be opened: on the day after the last purchase. */
  isBoxReady(aid: number): boolean {
    const days = this.getChargeCfgs(aid).length - 1;
    return days > 0 && this.getChargeToday(aid) === 0 && this.getChargeDay(aid) === days;
  }

  updateLimitRechargRed(aid: number): void {
    ActivityHelper.inst.light(Red.keys['{0}ActHasReward{1}'], aid, this.isBoxReady(aid));
  }
}
