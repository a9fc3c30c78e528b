import { ASSET } from '../../base/ASSET';
import { ConfigEnum } from '../../base/ConfigEnum';
import { SwitchName } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { DuelHelper } from '../../battle/DuelHelper';
import {
  setChoiceSpeedUpIndex,
  setIsXiaoAutoStateByPve,
  setLastPvpSpeedIndex,
  setLastSpeedIndex,
  setPvpChoiceSpeedUpIndex,
} from '../../battle/engine/defs/DuelDefine';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { MLineHelper } from '../campaign/MLineHelper';
import { DBMgr } from '../../config/DBMgr';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { LocalSave } from '../../framework/common/LocalSave';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import type { Message } from '../../framework/ecs/Message';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { CreativeSwitchEnum, GameCFG } from '../../launcher/GameCFG';
import { MainMgr } from '../../launcher/login/MainMgr';
import { Switch } from '../../launcher/Switch';
import { TaEvent } from '../../launcher/TaEvent';
import { TOTA } from '../../launcher/TaUtil';
import { getWeaponRow } from '../../match3/board/tables';
import { BaseModel } from '../../models/BaseModel';
import {
  advertsABoard,
  advertsADay,
  lastWithoutAdverts,
  offersAdverts,
  stepsFor,
} from '../../match3/rules/advertSteps';
import { GameModel } from '../../models/GameModel';
import { CheckOpenTool } from '../../navigation/CheckOpenTool';
import type { Rec, Resp } from '../../net/schema/fields';
import { levelCost, topPlayerLevel } from './rules/playerLevels';

/** What a server push has made of the session. */
enum SessionState {
  Normal = 0,
  /** The account has logged in elsewhere. */
  Replaced = 1,
  Halted = 2,
  Kicked = 3,
  Reload = 4,
}

/** There is no player yet to log in again. */
const NOT_ONLINE = 1003;
/** The last index of each. */
const SPEEDS = { pve: 3, pvp: 4 };
/** Idle time counts in steps of so many seconds. */
const IDLE_STEP = 10;

type AdConfig =
  | ConfigEnum.XiaoADOpen
  | ConfigEnum.XiaoADAddStep
  | ConfigEnum.XiaoADAddMaxStep
  | ConfigEnum.XiaoADDayMaxStep
  | ConfigEnum.ADNum;
const parameter = (id: AdConfig): number => PiecemealCfgMgr.inst.getConfigDataByEnum(id) ?? 0;

/** The player: name, level and power, the session, and what else belongs to nobody but him. */
@regClassNameSign('ModelRole')
export class ModelRole extends BaseModel {
  /** Which panel the weapon bar of the board shows. */
  showWeapon = -1;
  private intro: Rec<'PlayerIntro'> | null = null;
  private sessionState = SessionState.Normal;
  private errorCode = 0;
  private nodeEnv: string | undefined;
  private newPlayer = 0;
  private sign = '';
  private serverAD: boolean | undefined;
  private pTaskMap: Record<string, boolean> = {};
  /** Extra steps on the board that advertisements have brought today. */
  private dayStep = 0;
  private skipped = 0;
  private watched = 0;
  /** By kind of battle: the pass whose board was last laid out anew for an advertisement. */
  private readonly resets = new Map<BattleStyle, number>();

  /** A battle is being shown, or loads. */
  get inBattle(): boolean {
    return !IS_ENTITY_NULL_OR_DESTROY(SceneMgr.inst.getUniqueEntity('DuelView'));
  }

  get userData(): Rec<'PlayerIntro'> | null {
    return this.intro;
  }

  get username(): string {
    return this.intro?.name ?? '';
  }

  get level(): number {
    return this.intro?.level ?? 1;
  }

  get exp(): number {
    return this.intro?.exp ?? 0;
  }

  get power(): number {
    return this.intro?.power ?? 0;
  }

  get playerId(): number {
    return this.intro?.playerId ?? 0;
  }

  get vip(): number {
    return GameModel.inst.MVip.vipLv ?? this.intro?.vipLv ?? 0;
  }

  get vipExp(): number {
    return GameModel.inst.MVip.vipExp ?? this.intro?.vipExp ?? 0;
  }

  /** The items carried onto the board, 0 for an empty slot. */
  get playerXweapons(): number[] {
    return this.intro?.compItemIds ?? [0, 0, 0];
  }

  /** Seconds. */
  get createTime(): number {
    return this.intro?.birthTime ?? 0;
  }

  get lastLoginTime(): number {
    return this.intro?.lastloginTime ?? 0;
  }

  /** How many advertisements the player has skipped as a VIP. */
  get advSkip(): number {
    return this.skipped;
  }

  get isNewCreate(): boolean {
    return this.newPlayer === 1;
  }

  get isServerAD(): boolean | undefined {
    return this.serverAD;
  }

  // Session

  /** Takes over what the login has learnt. */
  onRecvPlayerCLR(): void {
    const { newPlayer, sign, pTaskMap, sysSwitchs, playerId } = MainMgr.getInstance().loginData;
    this.newPlayer = newPlayer;
    this.sign = sign;
    this.pTaskMap = pTaskMap ?? {};
    this.applySwitches(sysSwitchs);
    DBMgr.inst.init(playerId);
  }

  /** Why the connection has ended, or what speaks against a new one; 0 for nothing. */
  session(): number {
    const { sessionState, errorCode } = this;
    // Whom the server has sent away must not come back because of an older error.
    const isSentAway = sessionState !== SessionState.Normal && sessionState !== SessionState.Reload;
    if (isSentAway) return sessionState;
    return errorCode || sessionState || (this.intro ? 0 : NOT_ONLINE);
  }

  /** A step of the login after a reconnection has failed; 0 when all went well. */
  setErrorCode(code: number): void {
    this.errorCode = code;
  }

  /** Proves that a new connection is the same player's. */
  reconnectSign(): string {
    return this.sign;
  }

  /** Asks for the server's version. */
  getVer(): void {
    if (this.nodeEnv !== '') void GameMgr.inst.sendMsgToServer(PSC.Cmdline, { text: 'ver' });
  }

  @BindId(PSC.PlayerSign)
  onRecvPlayerSign({ sMsg }: Reply<PSC.PlayerSign>): void {
    if (sMsg) this.sign = sMsg.sign;
  }

  @BindId(PSC.OtherLoad)
  onRecvOtherLoad(): void {
    this.leave(SessionState.Replaced);
  }

  @BindId(PSC.KickPlayer)
  onRecvKickPlayer(): void {
    this.leave(SessionState.Kicked);
  }

  @BindId(PSC.PlayerHalt)
  onRecvPlayerHalt(): void {
    this.sessionState = SessionState.Halted;
  }

  @BindId(PSC.PlayerReload)
  onRecvPlayerReload(): void {
    this.sessionState = SessionState.Reload;
  }

  @BindId(PSC.NodeEnv)
  onRecvNodeEnv({ sMsg }: Message<Resp<'NodeEnv'> | null>): void {
    this.nodeEnv = sMsg?.env ?? '';
  }

  @BindId(PSC.SystemSwitch)
  onRecvSystemSwitch({ sMsg }: Message<Resp<'SystemSwitch'> | null>): void {
    if (!sMsg) return;
    MainMgr.getInstance().loginData.sysSwitchs = sMsg.switchs;
    this.applySwitches(sMsg.switchs);
  }

  // The player's record

  @BindId(PSC.PlayerOnline)
  onRecvPlayerOnline({ sMsg }: Reply<PSC.PlayerOnline>): void {
    if (!sMsg?.intro) return;
    const before = this.intro;
    this.intro = sMsg.intro;
    GameModel.inst.MMBag.firstTriggerLvBox();
    GameModel.inst.startSyncInterval();
    if (before && before.level !== this.level) void CheckOpenTool.OnPlayerLvChange();
    if (!before) TOTA(TaEvent.enter_game);
    if (this.newPlayer) TOTA(TaEvent.create_role);
  }

  @BindId(PSC.PlayerLvExp)
  onRecvPlayerLvExp({ sMsg }: Message<Resp<'PlayerLvExp'> | null>): void {
    if (!sMsg || !this.intro) return;
    const { level } = this.intro;
    this.intro.exp = sMsg.exp;
    this.intro.level = sMsg.level;
    if (level === sMsg.level) return;
    TOTA(TaEvent.role_levelup);
    void CheckOpenTool.OnPlayerLvChange();
  }

  @BindId(PSC.PlayerPower)
  onRecvPlayerPower({ sMsg }: Message<Resp<'PlayerPower'> | null>): void {
    if (this.intro) this.intro.power = sMsg?.power ?? 0;
  }

  @BindId(PSC.ReName)
  onRecvRename({ sMsg }: Reply<PSC.ReName>): void {
    // Who confirms the name that he has changes nothing.
    if (!sMsg || !this.intro || sMsg.name === this.intro.name) return;
    this.intro.name = sMsg.name;
    this.intro.renameCnt++;
    TOTA(TaEvent.rename);
  }

  /** The first new name costs nothing. */
  isFirstRename(): boolean {
    return this.intro?.renameCnt === 0;
  }

  /** The mark of a server in its name, as "S12", or the whole name. */
  getAbrName(name: string | null | undefined): string {
    // Marks end with x: y and z begin none.
    return /[A-Za-x]\d+/.exec(name ?? '')?.[0] ?? name ?? '';
  }

  getRoleMaxLv(): number {
    return topPlayerLevel();
  }

  /** What leads from that level to the next. */
  getNeedExpByLv(level: number): number {
    return levelCost(level);
  }

  /** Seconds of idle time until a level is reached; 0 also while idle time brings no experience. */
  getMyLevelToTargetCD(target: number): number {
    const bonus = 1 + 0.01 * GameModel.inst.MVip.getMissionRewardUp();
    const perStep = (MLineHelper.getHandUpRewards(ASSET.exp, IDLE_STEP).at(-1) ?? 0) * bonus;
    if (perStep === 0) return 0;
    let needed = this.level < target ? -this.exp : 0;
    for (let level = this.level; level < target; level++) needed += this.getNeedExpByLv(level);
    const banked = (GameModel.inst.MMLine.getHandUpTotalTime() / IDLE_STEP) * perStep;
    return Math.max(0, IDLE_STEP * Math.ceil((needed - banked) / perStep));
  }

  // Battles

  @BindId(PSC.PlayerDuel)
  onRecvPlayerDuel({ sMsg }: Reply<PSC.PlayerDuel>): void {
    if (!sMsg) return;
    setRate(sMsg.pveRate, SPEEDS.pve, setChoiceSpeedUpIndex);
    setRate(sMsg.pvpRate, SPEEDS.pvp, setPvpChoiceSpeedUpIndex);
    setRate(sMsg.lastPveRate, SPEEDS.pve, setLastSpeedIndex);
    setRate(sMsg.lastPvpRate, SPEEDS.pvp, setLastPvpSpeedIndex);
    const { quickPve, autoCompKeys, autoCompValues, duelHost } = sMsg;
    if (isGiven(quickPve)) DuelHelper.inst.pveSkipDuel = quickPve === 1;
    if (autoCompKeys.length > 0) setIsXiaoAutoStateByPve(autoCompKeys, autoCompValues);
    if (duelHost) DuelHelper.inst.duelPost = `${duelHost}/`;
  }

  // Pieces and items of the board

  /** Whether the player has read what a piece of the board does. */
  isLookTool(toolId: number): boolean {
    return this.intro?.gears.includes(toolId) ?? false;
  }

  @BindId(PSC.SaveGear)
  onRecvSaveGear({ sMsg }: Reply<PSC.SaveGear>): void {
    if (sMsg && this.intro) this.intro.gears.push(sMsg.jiguan);
  }

  @BindId(PSC.CompItem)
  onRecviveCompItem({ sMsg }: Reply<PSC.CompItem>): void {
    this.carry(sMsg?.compItemIds);
  }

  /** Fills the slot of a used item again. */
  @BindId(PSC.UseCompItem)
  onRecviveUseCompItem({ sMsg }: Reply<PSC.UseCompItem>): void {
    if (!sMsg) return;
    const { pos, compItemId, compItemIds } = sMsg;
    const next = compItemIds[pos] ? -1 : this.getAutoUpCompItem(compItemId, compItemIds);
    if (next === -1) return this.carry(compItemIds);
    void GameMgr.inst.sendMsgToServer(PSC.CompItem, { compItemIds: compItemIds.with(pos, next) });
  }

  /** Another item of the same kind, else the best that the player owns and does not carry; -1 without any. */
  getAutoUpCompItem(usedId: number, carried: readonly number[]): number {
    const spare = GameModel.inst.MMBag.getProData(ASSET.xWeapon).filter(
      ({ subId, num }) => num > carried.filter((id) => id === subId).length,
    );
    if (spare.some(({ subId }) => subId === usedId)) return usedId;
    const quality = (id: number): number => getWeaponRow(id)?.quality ?? 0;
    return spare.sort((a, b) => quality(b.subId) - quality(a.subId))[0]?.subId ?? -1;
  }

  // Advertisements on the board

  sendADInfo(): void {
    void GameMgr.inst.sendMsgToServer(PSC.advInfo);
  }

  /** Whether a lost board may be played again for an advertisement. */
  getShowXiaoAD(style: BattleStyle, passId: number): boolean {
    return Switch.isAD && offersAdverts(style, passId);
  }

  /** How many more steps may be had so today: -1 when advertisements are not offered here. */
  getXiaoADNum(style: BattleStyle, passId: number): number {
    if (!this.getShowXiaoAD(style, passId)) return -1;
    return this.dayStep < this.getXiaoADDayMaxStep() ? 1 : 0;
  }

  getXiaoADOpen(): number {
    return lastWithoutAdverts();
  }

  getXiaoADAddStep(): number {
    return stepsFor(1);
  }

  getXiaoADAddMaxStep(): number {
    return advertsABoard();
  }

  getXiaoADDayMaxStep(): number {
    return advertsADay();
  }

  getADNum(): number {
    return parameter(ConfigEnum.ADNum);
  }

  isHasAdNum(): boolean {
    return this.getADNum() > this.watched;
  }

  /** An advertisement was seen for steps: the board in play has them once the server has answered. */
  saveXiaoAddNum(): Promise<Reply<PSC.addXiaoStep>> {
    return GameMgr.inst.sendMsgToServer(PSC.addXiaoStep);
  }

  saveXiaoLookAD(battleType: BattleStyle, passId: number): void {
    this.resets.set(battleType, passId);
    void GameMgr.inst.sendMsgToServer(PSC.advXiaoReset, { battleType, passId });
  }

  /** Whether the pass's board may still be laid out anew for an advertisement. */
  isLookAD(style: BattleStyle, passId: number): boolean {
    return this.resets.get(style) !== passId;
  }

  clearRecrodLook(): void {
    this.resets.clear();
  }

  @BindId(PSC.advInfo)
  onRecriveAdvInfo({ sMsg }: Reply<PSC.advInfo>): void {
    // There is no body when all counts are back at 0.
    this.dayStep = sMsg?.dayStep ?? 0;
    this.watched = sMsg?.advCount ?? 0;
    this.skipped = sMsg?.advSkip ?? 0;
    for (const { battleType, passId } of sMsg?.xiaoReset ?? []) this.resets.set(battleType, passId);
  }

  @BindId(PSC.advXiaoReset)
  onReciveAdvXiaoReset({ sMsg }: Reply<PSC.advXiaoReset>): void {
    if (sMsg) this.resets.set(sMsg.battleType, sMsg.passId);
  }

  @BindId(PSC.advLook)
  onRecriveadvLook({ sMsg }: Reply<PSC.advLook>): void {
    if (sMsg) this.watched = sMsg.advCount;
  }

  @BindId(PSC.WitBattleAddComp)
  onRecriveWitBattleAddComp({ sMsg }: Reply<PSC.WitBattleAddComp>): void {
    if (sMsg) this.watched = sMsg.advCount;
  }

  @BindId(PSC.addXiaoStep)
  onRecriveAddXiaoStep({ sMsg }: Reply<PSC.addXiaoStep>): void {
    this.dayStep = sMsg?.dayStep ?? 0;
  }

  @BindId(PSC.AdvVipSkip)
  onReciveAdvVipSkip({ sMsg }: Reply<PSC.AdvVipSkip>): void {
    this.skipped = sMsg?.advSkip ?? 0;
  }

  // Tasks of the platform

  /** The game may be bookmarked, and has not been. */
  isBooked(): boolean {
    return GameCFG.creativeSwitch(CreativeSwitchEnum.book, false) && !LocalSave.getByPid('book');
  }

  isToDeeplink(): boolean {
    return GameCFG.creativeSwitch(CreativeSwitchEnum.deeplink, false);
  }

  /** The game may be put on the desktop, and has not been. */
  isShortcut(): boolean {
    return GameCFG.creativeSwitch(CreativeSwitchEnum.shortcut, false) && !this.pTaskMap['shortcut'];
  }

  reqCompletePlatform(pTaskName: string): Promise<Reply<PSC.CompletePTask>> {
    return GameMgr.inst.sendMsgToServer(PSC.CompletePTask, { pTaskName });
  }

  @BindId(PSC.CompletePTask)
  onRecviveCompletePTask({ sMsg }: Reply<PSC.CompletePTask>): void {
    this.pTaskMap = sMsg?.pTaskMap ?? {};
  }

  private leave(state: SessionState): void {
    this.sessionState = state;
    void GameMgr.inst.disconnectBysys();
  }

  private carry(compItemIds: number[] = []): void {
    if (this.intro) this.intro.compItemIds = compItemIds;
  }

  private applySwitches(switches: readonly Rec<'SwitchEntry'>[] | null | undefined): void {
    if (!switches) return;
    const isOn = (name: string): boolean => switches.find((entry) => entry.name === name)?.isOpen === 1;
    this.serverAD = isOn(SwitchName.advertise);
    Switch.isAD = this.serverAD && GameCFG.creativeSwitch(CreativeSwitchEnum.openAD, true);
    Switch.isShare = isOn(SwitchName.share) && GameCFG.creativeSwitch(CreativeSwitchEnum.share, true);
  }
}

/** Fields that are absent or below 0 leave a setting as it is. */
const isGiven = (value: number | null): value is number => value !== null && value >= 0;

function setRate(rate: number | null, last: number, set: (index: number) => void): void {
  if (isGiven(rate)) set(Math.min(rate, last));
}
