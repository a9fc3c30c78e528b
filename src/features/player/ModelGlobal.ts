import { DAY_S } from '../../base/durations';
import { PSC } from '../../base/PSC';
import { clock } from '../../engine';
import { ClockTask } from '../../framework/containers/ClockTask';
import { ClockTaskMgr } from '../../framework/containers/ClockTaskMgr';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { BaseModel } from '../../models/BaseModel';
import { GameModel } from '../../models/GameModel';
import { GameRedModel } from '../../navigation/GameRedModel';
import { serverTime } from '../../net/serverTime';

const SUNDAY = 0;
const SATURDAY = 6;

/** Seconds by which the device's time zone is ahead of UTC. */
const deviceOffset = (): number => -60 * new Date(clock.wallTime).getTimezoneOffset();

const add0 = (value: number): string => String(value).padStart(2, '0');

/** The server's time, time zone and game day, which all rules that depend on time use. */
@regClassNameSign('ModelGlobal')
export class ModelGlobal extends BaseModel {
  private dayStart: number | undefined;
  private openDays = 0;
  /** True when the server has announced a new day and the client has not handled it yet. */
  private isNewDay = false;
  private serverOffset = 28_800;
  private clientOffset = 0;
  private _lang: string | undefined;
  private _currency: string | undefined;

  /** Start of the current game day, server time in seconds. */
  get zeroTime(): number | undefined {
    return this.dayStart;
  }

  /** Seconds by which the server's time zone is ahead of UTC. */
  get utcOffset(): number {
    return this.serverOffset;
  }

  get lang(): string | undefined {
    return this._lang;
  }

  get currency(): string | undefined {
    return this._currency;
  }

  sendServerTime(): Promise<Reply<PSC.ServerTime>> {
    return GameMgr.inst.sendMsgToServer(PSC.ServerTime);
  }

  /** Server time in milliseconds; the device's time until the server has sent its own. */
  getServerTime(): number {
    return serverTime.now;
  }

  getSecondsTime(): number {
    return Math.floor(this.getServerTime() / 1000);
  }

  /** Number of days since the server opened. */
  getServerOpenDay(): number {
    return this.openDays;
  }

  /**
   * The moment when the server's clock shows what the device's clock shows at `time` (by default now). In
   * milliseconds.
   */
  getSeverToLocalQuTime(time?: number): number {
    return (time || this.getServerTime()) - this.ahead;
  }

  /** The moment when the device's clock shows what the server's clock shows at `time`. In milliseconds. */
  localToServerQuTime(time: number): number {
    return time + this.ahead;
  }

  /** Day of the week at the server, 0 for Sunday. `moment` is in milliseconds. */
  getDayByServerTime(moment = this.getServerTime()): number {
    return new Date(moment + 1000 * this.serverOffset).getUTCDay();
  }

  isWeekend(): boolean {
    return this.isJSDayOnWeekend(this.getDayByServerTime());
  }

  isJSDayOnWeekend(day: number): boolean {
    return day === SUNDAY || day === SATURDAY;
  }

  /** Start of the game day that contains `moment`, both in seconds. Independent of the device's time zone. */
  getZeroTime(moment: number): number {
    const start = this.dayStart ?? -this.serverOffset;
    return start + Math.floor((moment - start) / DAY_S) * DAY_S;
  }

  /** Formats a moment in milliseconds as "2024-03-05 07:08:09" in the device's time zone. */
  switchTimeInfo(moment: number): string {
    const date = new Date(moment);
    const day = [date.getFullYear(), add0(date.getMonth() + 1), add0(date.getDate())].join('-');
    return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(add0).join(':')}`;
  }

  @BindId(PSC.ServerTime)
  protected _onServerTime({ sMsg }: Reply<PSC.ServerTime>): void {
    const { utcOffset, nowTime, lang, currency, dailyTime, openDays } = sMsg ?? {};
    this.serverOffset = utcOffset ?? this.serverOffset;
    if (typeof nowTime === 'number') this.setClock(nowTime);
    this._lang = lang ?? this._lang;
    this._currency = currency ?? this._currency;
    if (typeof dailyTime === 'number') this.setDay(dailyTime);
    this.openDays = openDays ?? this.openDays;
    ClockTaskMgr.inst.start(this.getSecondsTime());
    this.awaitNextDay();
  }

  /** Asks for the new day one second after midnight: at midnight itself the old day is not over. */
  private awaitNextDay(): void {
    const morning = this.getZeroTime(this.getSecondsTime()) + DAY_S + 1;
    ClockTaskMgr.inst.addTask(new ClockTask(morning, 'NewDay', this, () => GameMgr.inst.sendSign()));
  }

  @BindId(PSC.NewDay)
  protected _onNewDay(): void {
    this.isNewDay = true;
    void this.sendServerTime();
  }

  /**
   * Loads everything that depends on the day. `isFull` also checks all systems again, for when the server has
   * not announced the new day itself.
   */
  crossDayRequests(isFull: boolean): void {
    if (isFull) {
      GameModel.inst.reCheckAllOpen();
      GameRedModel.inst.reCheckAllOpen();
      void GameMgr.inst.sendMsgToServer(PSC.PlayerSyncData);
    }
    const models = GameModel.inst;
    void models.MMLine.sendMLineInfo();
    void models.MTeHui.requestTehuiInfo();
    void models.MArena.sendPushArenaInfo();
    void models.MTask.sendReq();
    void models.MDailyCopy.sendReq();
    models.MRole.clearRecrodLook();
    void models.MTask.sendChickInfo();
    void models.MPraise.sendInfo();
    void models.MChickenRun.sendOpenedInfo();
    void models.MFinger.sendInfo();
  }

  /** Milliseconds by which the server's time zone is ahead of the device's. */
  private get ahead(): number {
    return 1000 * (this.serverOffset - this.clientOffset);
  }

  private setClock(seconds: number): void {
    this.clientOffset = deviceOffset();
    serverTime.set(seconds);
  }

  private setDay(start: number): void {
    const isNext = this.dayStart !== undefined && this.dayStart !== start;
    if (isNext) {
      this.crossDayRequests(!this.isNewDay);
      this.isNewDay = false;
    }
    this.dayStart = start;
  }
}
