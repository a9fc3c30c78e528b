import { GodWarStageType } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { Strings } from '../../framework/common/Strings';
import type { Message } from '../../framework/ecs/Message';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { BaseModel } from '../../models/BaseModel';
import { GameModel } from '../../models/GameModel';
import { secondsNow } from '../../models/serverClock';
import { CheckOpenTool } from '../../navigation/CheckOpenTool';
import { SystemOpen } from '../../navigation/SystemOpen';
import type { Rec, Resp } from '../../net/schema/fields';
import type { GodWarMessages } from './rules/messages';
import { posToRank } from './rules/positions';

export type GodWarPlace = Rec<'GodWarPosition'>;
export type GodWarGuess = Rec<'GodWarGuessRecord'>;

/**
 * The state of a god war, as the server tells it. The local war and the cross-server war differ in their messages and
 * size.
 */
export abstract class GodWarModel extends BaseModel {
  protected _maps: GodWarPlace[] | undefined;
  protected _guess: GodWarGuess[] | undefined;
  /** Server time in seconds when the war opens; 0 while unknown. */
  protected _opentime = 0;
  /** Server time in seconds when the stage, or the wait for the next round, ends. */
  protected _nowEndtime = 0;
  /** 1 while a round is fought. */
  protected _isdueling = 0;
  protected _stageType = GodWarStageType.Prepare;
  private hasBegun = false;

  constructor(
    private readonly sysId: number,
    private readonly seats: number,
    protected readonly ids: GodWarMessages,
  ) {
    super();
  }

  get opentime(): number {
    return this._opentime;
  }
  get nowEndtime(): number {
    return this._nowEndtime;
  }
  get isdueling(): number {
    return this._isdueling;
  }
  get stageType(): GodWarStageType {
    return this._stageType;
  }
  get guess(): GodWarGuess[] | undefined {
    return this._guess;
  }

  getAllPosMapCopy(): GodWarPlace[] {
    return [...(this._maps ?? [])];
  }

  getPosMap(pos: number): GodWarPlace | undefined {
    return this._maps?.find((place) => place.pos === pos);
  }

  selfInMap(): boolean {
    return this.ownPlace !== undefined;
  }

  protected get ownPlace(): GodWarPlace | undefined {
    const { playerId } = GameModel.inst.MRole;
    return this._maps?.find((place) => place.playerId === playerId);
  }

  /** Whether it is known which round comes next. The places tell it, and they arrive later than the stage. */
  get knowsRound(): boolean {
    return this._stageType !== GodWarStageType.Fight || (this._maps ?? []).length > 0;
  }

  /** Number of places that the next round leads to: 8 when 16 players are left. */
  getNextFightRank(): number {
    const reached = Math.min(this.seats, ...(this._maps ?? []).map(({ pos }) => posToRank(pos)));
    return reached === 1 ? 1 : reached / 2;
  }

  isOpen(): boolean {
    return this._opentime > 0 && secondsNow() >= this._opentime;
  }

  /** Loads what the client does not know yet. */
  initData(): void {
    if (!SystemOpen.checkSysOpen(this.sysId)) return;
    if (!this._maps) void this.sendMapInfo();
    if (!this._guess) void this.sendGuessInfo();
  }

  // ---------------------------------------------------------------- requests

  sendMapInfo(): Promise<Reply<GodWarMessages['maps']>> {
    return GameMgr.inst.sendMsgToServer(this.ids.maps);
  }

  sendGuessInfo(): Promise<Reply<GodWarMessages['guesses']>> {
    return GameMgr.inst.sendMsgToServer(this.ids.guesses);
  }

  sendGuess(pos: number, advertise: number, costType: number): Promise<Reply<GodWarMessages['guess']>> {
    return GameMgr.inst.sendMsgToServer(this.ids.guess, { pos, advertise, costType });
  }

  sendLogs(pos: number): Promise<Reply<GodWarMessages['logs']>> {
    return GameMgr.inst.sendMsgToServer(this.ids.logs, { pos });
  }

  sendGuessAward(): Promise<Reply<GodWarMessages['award']>> {
    return GameMgr.inst.sendMsgToServer(this.ids.award);
  }

  protected askInfo(): Promise<unknown> {
    return GameMgr.inst.sendMsgToServer(this.ids.info);
  }

  /** Called when the war opens for the player. */
  protected begin(): void {
    this.hasBegun = true;
    this.askGuessRed();
  }

  private askGuessRed(): void {
    void GameMgr.inst.sendMsgToServer(this.ids.guessRed);
  }

  // ---------------------------------------------------------------- what the server tells

  protected take({ mId, sMsg }: Message): void {
    const { ids } = this;
    switch (mId) {
      case ids.info:
        return this.takeInfo(sMsg);
      case ids.guess:
        return this.takeGuess(sMsg?.guess);
      case ids.maps:
        return this.takeMaps(sMsg?.maps ?? []);
      case ids.guesses:
        this._guess = sMsg?.guess ?? [];
        return;
      case ids.award:
        if (sMsg) for (const guess of this._guess ?? []) guess.isGet = 0;
        return;
      case PSC.PlayerOnline:
        return this.catchUp();
      default:
        return this.hearChange(mId);
    }
  }

  protected takeMaps(maps: GodWarPlace[]): void {
    this._maps = maps;
  }

  private takeInfo(info: Resp<'GodWarInfo'> | null): void {
    if (!info) return;
    this._opentime = info.opentime;
    this._isdueling = info.isdueling;
    this._nowEndtime = info.nowEndtime;
    this._stageType = info.state;
  }

  private takeGuess(guess: GodWarGuess | null | undefined): void {
    if (!guess) return;
    this._guess ??= [];
    const known = this._guess.find(({ pos }) => pos === guess.pos);
    if (known) known.advertise = guess.advertise;
    else this._guess.push(guess);
    Global.showTipId(Strings.s2420043);
  }

  private hearChange(mId: number): void {
    const { ids } = this;
    const isUnknown = !this._maps || !this._guess;
    if (mId === ids.infoChange) {
      if (!SystemOpen.checkSysOpen(this.sysId, false, true)) return;
      void this.hearStage();
    } else if (mId === ids.mapChange) {
      if (this._maps) void this.sendMapInfo();
    } else void this.sendGuessInfo();
    if (isUnknown) this.askGuessRed();
  }

  /** If this was the first war to open, everything that waits for the system starts now. */
  private async hearStage(): Promise<void> {
    await this.askInfo();
    if (!this.hasBegun && this.isOpen() && !this.destroyed)
      await CheckOpenTool.checkSingleSysOpen(this.sysId);
  }

  /** Loads the state anew after a reconnect: changes sent meanwhile are lost. */
  private catchUp(): void {
    if (this._opentime > 0) void this.askInfo();
    if (this._maps) void this.sendMapInfo();
    if (this._guess) void this.sendGuessInfo();
    else if (this.hasBegun) this.askGuessRed();
  }
}
