import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { DailyCopyMissionRow, DailyCopySettingRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { BaseModel } from '../../models/BaseModel';
import { BindSysOpen } from '../../models/CheckOpenModelSys';
import { GameModel } from '../../models/GameModel';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import { SystemOpen } from '../../navigation/SystemOpen';
import { COPIES, type DailyCopyType } from './DailyCopyDefine';
import { copyOf } from './rules/copies';

const WEEK = 7;

/** The daily copies: missions won, and tries used and bought today. */
@regClassNameSign('ModelDailyCopy')
export class ModelDailyCopy extends BaseModel {
  /** Missions won, by copy. */
  private readonly copyPassDict = new Map<DailyCopyType, readonly number[]>();
  private readonly copyUseDict = new Map<DailyCopyType, number>();
  private readonly copyBuyDict = new Map<DailyCopyType, number>();
  private isRedPoint = false;

  /** Name of the mission that is being fought. */
  battleDesc = '';

  // ---------------------------------------------------------------- from the server

  sendDCopyInfo(dct: DailyCopyType): void {
    if (SystemOpen.checkSysOpen(SysDefine.S20)) void GameMgr.inst.sendMsgToServer(PSC.DCopyInfo, { dct });
  }

  @BindSysOpen(SysDefine.S20)
  sendReq(): void {
    for (const dct of COPIES) this.sendDCopyInfo(dct);
  }

  @BindId(PSC.DCopyInfo)
  onRecvDCopyInfo({ sMsg }: Reply<PSC.DCopyInfo>): void {
    if (!sMsg) return;
    const { dct, passIds, use, buy } = sMsg;
    this.copyPassDict.set(dct, passIds);
    this.copyUseDict.set(dct, use);
    this.copyBuyDict.set(dct, buy);
    this.updateRedPointByType(dct);
  }

  @BindId(PSC.DCopyBat)
  onRecvDCopyBat({ sMsg }: Reply<PSC.DCopyBat>): void {
    if (!sMsg) return;
    const dct = this.getTypeByPassId(sMsg.passId);
    this.copyPassDict.set(dct, sMsg.passIds);
    this.copyUseDict.set(dct, sMsg.use);
    this.updateRedPointByType(dct);
  }

  @BindId(PSC.DCopyMop)
  onRecvDCopyMop({ sMsg }: Reply<PSC.DCopyMop>): void {
    if (!sMsg) return;
    const dct = this.getTypeByPassId(sMsg.passId);
    this.copyUseDict.set(dct, sMsg.use);
    this.updateRedPointByType(dct);
  }

  @BindId(PSC.DCopyBuy)
  onRecvDCopyBuy({ sMsg }: Reply<PSC.DCopyBuy>): void {
    if (!sMsg) return;
    this.copyBuyDict.set(sMsg.dct, sMsg.buy);
    this.updateRedPointByType(sMsg.dct);
  }

  // ---------------------------------------------------------------- tables

  getTypeByPassId(passId: number): DailyCopyType {
    return copyOf(passId);
  }

  getSettingCfgByType(dct: DailyCopyType): DailyCopySettingRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.DailyCopySetting)?.get(dct);
  }

  getMissionCfgById(passId: number): DailyCopyMissionRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.DailyCopyMission)?.get(passId);
  }

  // ---------------------------------------------------------------- today

  /** Whether a copy is open today: each has its days of the week. */
  isCopyOpen(dct: DailyCopyType): boolean {
    if (!SystemOpen.checkSysOpen(SysDefine.S20)) return false;
    const weekday = GameModel.inst.MGlobal.getDayByServerTime();
    return this.getSettingCfgByType(dct)?.openCycle.some((day) => day % WEEK === weekday) ?? false;
  }

  getToadyUseTimes(dct: DailyCopyType): number {
    return this.copyUseDict.get(dct) ?? 0;
  }

  getTodayBuyTimes(dct: DailyCopyType): number {
    return this.copyBuyDict.get(dct) ?? 0;
  }

  /** Today's tries in total, free and bought. */
  getTodayTimes(dct: DailyCopyType): number {
    return (this.getSettingCfgByType(dct)?.freeTime ?? 0) + this.getTodayBuyTimes(dct);
  }

  getLeftTimes(dct: DailyCopyType): number {
    return this.getTodayTimes(dct) - this.getToadyUseTimes(dct);
  }

  isPassed(dct: DailyCopyType, passId: number): boolean {
    return this.copyPassDict.get(dct)?.includes(passId) ?? false;
  }

  checkTimesEnough(dct: DailyCopyType): boolean {
    return this.getLeftTimes(dct) >= 1;
  }

  /** Number of tries that the player may buy a day for each copy. */
  getBuyLimit(): number {
    const { MVip, MCharge } = GameModel.inst;
    return MVip.getDailyCollectTime() + MCharge.getPCardDailyCollect();
  }

  /** Whether any copy open today has a try left or for sale. */
  gotoHasTime(): boolean {
    const limit = this.getBuyLimit();
    return COPIES.some(
      (dct) => this.isCopyOpen(dct) && (this.checkTimesEnough(dct) || this.getTodayBuyTimes(dct) < limit),
    );
  }

  /** All copies share one red dot. */
  updateRedPointByType(_dct: DailyCopyType): void {
    this.updateRedPoint();
  }

  updateRedPoint(): void {
    const isLit = COPIES.some((dct) => this.isCopyOpen(dct) && this.checkTimesEnough(dct));
    if (isLit === this.isRedPoint) return;
    this.isRedPoint = isLit;
    light(Red.keys['system{0}'], isLit, [SysDefine.S20]);
  }
}
