import { LOG } from '../../../base/LOG';
import { PSC } from '../../../base/PSC';
import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import type { LostGiftRow, PGiftRow } from '../../../base/tables';
import { ResultMgr } from '../../../battle/result/ResultMgr';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { clock, touches } from '../../../engine';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindId } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { Entity } from '../../../framework/ecs/Entity';
import { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { SceneMgr } from '../../../framework/ecs/SceneMgr';
import { GameMgr, type Reply } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { ask } from '../../../models/ask';
import { BaseModel } from '../../../models/BaseModel';
import { GameModel } from '../../../models/GameModel';
import { secondsNow } from '../../../models/serverClock';
import { GameRedModel } from '../../../navigation/GameRedModel';
import { isFighting } from '../../../navigation/isFighting';
import { SystemOpen } from '../../../navigation/SystemOpen';
import { isLoading, windows } from '../../../navigation/windows';
import type { Resp } from '../../../net/schema/fields';
import { ChargeHelper } from '../ChargeHelper';
import { isGiftOver, partsDue } from '../rules/gifts';
import {
  ALL,
  GIFT_SYSTEMS,
  type GiftLook,
  type GiftRecord,
  type GiftSelector,
  GiftState,
  type GiftType,
  type LostGift,
  TRIGGERED,
} from './GiftDefine';
import { giftLooks } from './giftLooks';

const DAY = 86_400;
/** The picture of privileges for weapons. */
const WEAPONS = 'hdlb_tab_08';
/** Of `lostGiftInfo`: the gift was bought. */
const BOUGHT = 1;
/** Milliseconds since his last touch. */
const AT_REST = 500;

const tell = (id: number): void => GameMgr.inst.sendMsgToMainThread(id, Message.success(id));
const isTriggered = (type: number): boolean => TRIGGERED.includes(type);

const dayOfPurchase = ({ buyts }: GiftRecord): number => GameModel.inst.MGlobal.getZeroTime(buyts);
/** The moment when a gift that is collected day by day has had all its days. */
const lastDayOf = (record: GiftRecord, { itemNum }: PGiftRow): number =>
  dayOfPurchase(record) + itemNum * DAY;

/**
 * Whether the player fights or has opened something that is not there yet; in the town, anything. The offer's own screen
 * takes in more of its kind.
 */
function isElsewhere(isOwn: (window: Entity) => boolean): boolean {
  const isInTown = SceneMgr.inst.getUniqueEntity('MainCityEntity')?.active;
  const isAhead = (window: Entity): boolean =>
    !window.destroyed && window.active !== false && !isOwn(window) && (isInTown || isLoading(window));
  return isFighting() || windows().some(isAhead);
}

/** Types 1 to 4 are seen one by one, the others as a whole. */
const seenKey = ({ giftType, gid }: GiftSelector): string =>
  isTriggered(giftType) ? `${giftType}_${gid}` : String(giftType);

/** The offers that the server makes to a player for some time. */
@regClassNameSign('ModelGift')
export class ModelGift extends BaseModel {
  /** By type and id, in the order in which they first came. */
  private readonly _pushGiftMap = new Map<number, Map<number, GiftRecord>>();
  /** What the player has looked at. */
  private readonly _initRed = new Set<string>();
  /** Until the town has been entered: what is there then is no news. */
  private _first = true;
  /** New gifts that have not opened by themselves yet: first those that the player has brought about, the newest first. */
  private waiting: readonly number[] = [];
  private _loseGift = 0;
  private _losePreGift: readonly number[] = [];
  /** The gift that opens by itself now, and those that have waited with it. */
  private offered: { gid: number; param: unknown; since: number; waited: readonly number[] } | null = null;

  sendInfo() {
    return ask(PSC.pGiftInfo);
  }

  sendLostGiftInfo() {
    return ask(PSC.lostGiftInfo);
  }

  // ---------------------------------------------------------------- from the server

  @BindId(PSC.pGiftInfo)
  protected _onInfo({ sMsg }: Reply<PSC.pGiftInfo>): void {
    if (this.hasBody(sMsg)) this.take(sMsg.gifts);
  }

  @BindId(PSC.pGiftGetReward)
  protected _onReward({ sMsg }: Reply<PSC.pGiftGetReward>): void {
    if (!this.hasBody(sMsg)) return;
    if (sMsg.gift) this.take([sMsg.gift]);
    Global.showRewardServeView(sMsg.rewards);
  }

  /** Not left to the screen, which closes with the last gift that it can show. */
  @BindId(PSC.pGiftBuyFree)
  protected _onFree({ sMsg }: Reply<PSC.pGiftBuyFree>): void {
    Global.showRewardServeView(sMsg?.rewards);
  }

  @BindId(PSC.pGiftClose)
  protected onRecvClose({ sMsg }: Message<Resp<'pGiftClose'> | null>): void {
    if (!this.hasBody(sMsg)) return;
    for (const gid of sMsg.gifts) for (const gifts of this._pushGiftMap.values()) gifts.delete(gid);
    this.updateRed();
  }

  @BindId(PSC.lostGiftInfo)
  protected _onLostGift({ sMsg }: Reply<PSC.lostGiftInfo>): void {
    if (!this.hasBody(sMsg)) return;
    this._loseGift = sMsg.id;
    this._losePreGift = sMsg.nexts;
    if (sMsg.status !== BOUGHT) return;
    this._loseGift = 0;
    ResultMgr.inst.closeDuelResultView();
  }

  /** An answer without one ends the first phase. */
  private hasBody<Body>(body: Body | null | undefined): body is Body {
    if (!body) this._first = false;
    return Boolean(body);
  }

  /** The last new gift of each way to open by itself wins. */
  private take(records: readonly GiftRecord[]): void {
    const hasOther = this.nextToOpen(false) !== undefined;
    const others: number[] = [];
    for (const record of records) {
      const row = this.rowOf(record);
      if (!row) {
        LOG.E(`there is no gift ${record.gid}`);
        continue;
      }
      const { type } = row;
      const gifts = this._pushGiftMap.get(type) ?? new Map<number, GiftRecord>();
      this._pushGiftMap.set(type, gifts);
      if (!gifts.has(record.gid)) {
        if (isTriggered(type)) this.waiting = [record.gid, ...this.waiting];
        else if (!this._first) others.unshift(record.gid);
      }
      gifts.set(record.gid, record);
    }
    this.waiting = [...this.waiting, ...others];
    if (!this._first) {
      if (this.nextToOpen(true) !== undefined) tell(MsgDefine.ShowLimitGift);
      if (!hasOther) tell(MsgDefine.ShowPushGift);
    }
    this.updateRed();
  }

  // ---------------------------------------------------------------- which gifts there are

  getGiftRawData(): ReadonlyMap<number, PGiftRow> {
    return RefDataMgr.inst.getRefDic(Ref.pGift) ?? new Map();
  }

  private rowOf({ gid }: { gid: number }): PGiftRow | undefined {
    return this.getGiftRawData().get(gid);
  }

  /** 0 for one that there is not. */
  getGiftType(gid: number): number {
    return this.getGiftRawData().get(gid)?.type ?? 0;
  }

  isHasGift(gid: number): boolean {
    return this._pushGiftMap.get(this.getGiftType(gid))?.has(gid) ?? false;
  }

  getGiftName(record: GiftRecord): string {
    const row = this.rowOf(record);
    return row ? TextLanguage.getText(row.name, ...row.param) : '';
  }

  /** Drops what is over, of one type or of all. */
  clearTime(type: number): void {
    for (const [own, gifts] of this._pushGiftMap)
      if (type === ALL || own === type)
        for (const record of gifts.values()) if (this.isOver(record)) gifts.delete(record.gid);
  }

  private isOver(record: GiftRecord): boolean {
    return isGiftOver(record, this.rowOf(record)!, dayOfPurchase(record), secondsNow());
  }

  private has(type: number): boolean {
    return (this._pushGiftMap.get(type)?.size ?? 0) > 0;
  }

  isOpenGift(sysId: number): boolean {
    return this.getGiftEnterData(sysId).length > 0;
  }

  /** What the icon of a system leads to: nothing, or the first of its types that has gifts. */
  getGiftEnterData(sysId: number): GiftSelector[] {
    this.clearTime(ALL);
    const isOwn = (type: number): boolean =>
      sysId === SysDefine.S53 ? isTriggered(type) : GIFT_SYSTEMS[type as GiftType] === sysId;
    const type = [...this._pushGiftMap.keys()].find((one) => isOwn(one) && this.has(one));
    return type === undefined ? [] : [{ giftType: type, gid: ALL }];
  }

  /** All that the player has brought about. */
  getPushGiftTypeData(): readonly GiftRecord[] {
    this.clearTime(ALL);
    return [...this._pushGiftMap].flatMap(([type, gifts]) => (isTriggered(type) ? [...gifts.values()] : []));
  }

  /** One gift, or all of a type with the newest first. */
  getPushGift({ giftType, gid }: GiftSelector): GiftRecord[] {
    this.clearTime(giftType);
    const gifts = this._pushGiftMap.get(giftType);
    if (gid !== ALL) return [gifts?.get(gid) ?? []].flat();
    return [...(gifts?.values() ?? [])].sort((a, b) => this.orderOf(b) - this.orderOf(a));
  }

  /** Free gifts that have nothing to give today come last. */
  private orderOf(record: GiftRecord): number {
    const isFree = !ChargeHelper.getChargeInfoById(this.rowOf(record)!.chargeId)?.amount;
    const waits = isFree && this.getGiftState(record) !== GiftState.offered && !this.isHasRed(record);
    return waits ? record.gid : record.ts;
  }

  getGiftNum(selector: GiftSelector | null | undefined): number {
    return selector ? this.getPushGift(selector).length : 0;
  }

  /** The first privilege for weapons. */
  getWeaponGift(sysId: number): GiftSelector[] | null {
    if (sysId !== SysDefine.S55) return null;
    const giftType = 6;
    const gifts = [...(this._pushGiftMap.get(giftType)?.values() ?? [])];
    const record = gifts.find((one) => this.rowOf(one)?.picture === WEAPONS);
    return record ? [{ giftType, gid: record.gid }] : null;
  }

  // ---------------------------------------------------------------- how far they are

  /** How many daily parts could have been collected by now. The day of the purchase is the first. */
  getGetNum(record: GiftRecord): number {
    return partsDue(record, this.rowOf(record)?.itemNum ?? 0, dayOfPurchase(record), secondsNow());
  }

  getGiftState(record: GiftRecord): GiftState {
    const itemNum = this.rowOf(record)?.itemNum ?? 0;
    if (record.num <= 0 || itemNum <= 1) return GiftState.offered;
    return record.received === itemNum ? GiftState.over : GiftState.running;
  }

  /** Seconds until a type, or one gift of it, changes; nothing to count down at 0 or below. */
  getMinTime(giftType: number, gid: number): number {
    this.clearTime(giftType);
    const gifts = this._pushGiftMap.get(giftType);
    if (!gifts) return -secondsNow();
    const endOf = (record: GiftRecord): number => record.ts + this.rowOf(record)!.limitTime;
    if (gid > 0) {
      const record = gifts.get(gid);
      return (record ? endOf(record) : 0) - secondsNow();
    }
    const ends = [...gifts.values()].map((record) => {
      const row = this.rowOf(record)!;
      const isRunning = row.itemNum > 1 && record.num > 0;
      return isRunning ? Math.min(endOf(record), lastDayOf(record, row)) : endOf(record);
    });
    return (ends.length > 0 ? Math.min(...ends) : 0) - secondsNow();
  }

  getDataByType(giftType: number): Partial<GiftLook> {
    return giftLooks[giftType] ?? {};
  }

  // ---------------------------------------------------------------- red dots

  /** A daily part waits. */
  isHasRed(record: GiftRecord): boolean {
    return this.getGiftState(record) === GiftState.running && record.received < this.getGetNum(record);
  }

  getRed(selector: GiftSelector | null | undefined): boolean {
    if (!selector) return false;
    const gifts = this.getPushGift(selector);
    const isNew = gifts.length > 0 && !this._initRed.has(seenKey(selector));
    return isNew || gifts.some((record) => this.isHasRed(record));
  }

  getGiftRed(records: readonly GiftRecord[]): boolean {
    return records.some(({ gid }) => this.getRed({ giftType: this.getGiftType(gid), gid }));
  }

  /** The player looks at it. */
  updateInitRed(selector: GiftSelector): void {
    if (selector.giftType === ALL) return;
    const key = seenKey(selector);
    this._initRed.add(key);
    this.waiting = this.waiting.filter((gid) => seenKey({ giftType: this.getGiftType(gid), gid }) !== key);
    this.updateRed();
  }

  updateRed(): void {
    tell(MsgDefine.UpdatePushGiftRed);
    GameRedModel.inst.MChickenRun.checkGiftRed();
  }

  // ---------------------------------------------------------------- opening by themselves

  /** When the player comes into the town; true when a gift that was there at the login has opened. */
  async checkOpenForceGift(): Promise<boolean> {
    if (!this._first) return false;
    const isOpened = this.forceOpenGiftSys();
    this._first = false;
    return isOpened;
  }

  /** Of those that wait and still run, the first that the player has brought about, or the first of the others. */
  private nextToOpen(isBroughtAbout: boolean): number | undefined {
    this.clearTime(ALL);
    return this.waiting.find((gid) => this.isBroughtAbout(gid) === isBroughtAbout && this.isHasGift(gid));
  }

  private isBroughtAbout(gid: number): boolean {
    return isTriggered(this.getGiftType(gid));
  }

  /** Opens what the player has brought about, once. */
  forceOpenGiftSys(): boolean {
    const isOwn = ({ csSign }: Entity): boolean => csSign === 'TuiSongGiftMainEntity';
    const gid = this.nextToOpen(true);
    if (gid === undefined || isElsewhere(isOwn)) return false;
    this.offer(gid, SysDefine.S53, gid);
    return true;
  }

  /** Offers what has come up since the last time, unless the player is busy. */
  openGiftSys(): void {
    const { MRole, MRecruit } = GameModel.inst;
    if (MRole.inBattle || this.forceOpenGiftSys() || MRecruit.inRecruit) return;
    if (this.nextToOpen(false) !== undefined) tell(MsgDefine.ShowPushGift);
  }

  /** Opens the gift that has come up, once. */
  openGift(): void {
    const gid = this.nextToOpen(false);
    if (gid === undefined) return;
    const giftType = this.getGiftType(gid);
    if (isElsewhere(({ param }) => param?.giftType === giftType)) return;
    this.offer(gid, GIFT_SYSTEMS[giftType as GiftType], { giftType, gid: ALL });
  }

  /** The town asks now and then: what has waited opens when the player has nothing else in mind. */
  openWaiting(): void {
    const { MGuide } = GameModel.inst;
    if (MGuide.lesson !== null || MGuide.isPointing || touches.wasBusy(AT_REST)) return;
    // The greetings of the town end it, too, but not for whoever has touched something at once.
    this._first = false;
    this.openGiftSys();
  }

  /** What has waited for the same way to open has had its turn with it. */
  private offer(gid: number, sysId: number, param: unknown): void {
    const hasTurn = (one: number): boolean => this.isBroughtAbout(one) === this.isBroughtAbout(gid);
    const waited = this.waiting.filter(hasTurn);
    this.waiting = this.waiting.filter((one) => !hasTurn(one));
    if (!SystemOpen.checkSysOpen(sysId)) return;
    this.offered = { gid, param, since: clock.now, waited };
    Global.open(sysId, param);
  }

  /**
   * Its screen asks before it is shown: until it has loaded the player may have found something else to do. Then the gift
   * waits until he is back in the town.
   */
  isUnwelcome(param: unknown): boolean {
    const { offered } = this;
    this.offered = null;
    if (!offered || offered.param !== param) return false;
    this.clearTime(ALL);
    // The touch that has led to the offer does not count.
    const isHandFree = !touches.wasBusy(clock.now - offered.since - 1);
    const hasGoneOn = isFighting() || GameModel.inst.MGuide.isPointing || !isHandFree;
    const isUnwelcome = hasGoneOn || !this.isHasGift(offered.gid);
    if (isUnwelcome) this.waiting = [...this.waiting, ...offered.waited];
    else touches.ignore();
    return isUnwelcome;
  }

  // ---------------------------------------------------------------- after a lost battle

  /** Only for those who have seen the first recharge through; 0 for none. */
  getLostGift(): number {
    const { MNewFirstRechange, MCharge } = GameModel.inst;
    const isThere = (sysId: number): boolean => SystemOpen.checkSysOpen(sysId, false, true);
    if (isThere(SysDefine.S109)) return MNewFirstRechange.isLostGiftOver() ? this._loseGift : 0;
    return isThere(SysDefine.S37) && MCharge.isLostGiftOver() ? this._loseGift : 0;
  }

  /** Those that follow the current one. */
  getLostPreGift(): readonly number[] {
    return this._losePreGift;
  }

  getLostGiftRefData(id: number): LostGiftRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.LostGift)?.get(id);
  }

  getLostGiftListData(current: number, nexts: readonly number[]): LostGift[] {
    return [current, ...nexts].flatMap((id, i) => {
      const data = this.getLostGiftRefData(id);
      return data ? [{ data, action: i === 0 }] : [];
    });
  }
}
