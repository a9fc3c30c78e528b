import { PSC } from '../../base/PSC';
import type { IWsClientAgent } from '../../net/IWsClientAgent';
import type { Resp } from '../../net/schema/fields';
import { serverTime } from '../../net/serverTime';
import { SessionState } from '../../net/SessionState';
import type { Message } from '../../net/wire/Message';
import { ProtoHelper } from '../../net/wire/ProtoHelper';
import { WsClient } from '../../net/WsClient';
import { LoadImpl } from '../update/LoadImpl';
import { GameCFG } from '../GameCFG';
import { LogLevel } from '../../base/LOG';
import { page } from '../page';
import { ProtectMgr } from '../protect/ProtectMgr';
import { Switch } from '../Switch';
import { TaEvent } from '../TaEvent';
import { TaReport } from '../TaReport';
import { baseData, TriggerLogic } from '../TgPoint';
import { MainTextDic } from '../tips/MainTextDic';
import { TipMgr } from '../tips/TipMgr';
import { LayerLevel } from '../view/LayerLevel';
import { LoadMgr } from '../view/LoadMgr';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { LoginData } from './LoginData';
import { LoginImpl } from './LoginImpl';
import { LoginTool } from './LoginTool';
import { Mid, type MidEvents } from './Mid';
import { ServerState } from './ServerEntry';

type ServerId = number | string;
type Handler = (...args: any[]) => void;

const BANNED = 5;

const tip = (text: string): void => void TipMgr.getInstance().showMsgTip(text);

/** The hub of the login: owns the connection until the game takes it over, the login's data and the launch's events. */
export class MainMgr implements IWsClientAgent {
  private static instance: MainMgr | null = null;

  static getInstance(): MainMgr {
    return (MainMgr.instance ??= new MainMgr());
  }

  readonly wsClient = new WsClient();
  readonly loginData: LoginData;
  private readonly handlers = new Map<Mid, Handler[]>();
  /** Counts the logins. What an earlier one still waits for must not go on with a later one. */
  private _login = 0;
  /** Whether the connection has been open. Until then, the code that connects may try again. */
  private wasOpen = false;
  /** The login for which the loading screen was opened last */
  private loadingFor: number | null = null;

  private constructor() {
    this.wsClient.setWsAgent(this);
    this.wsClient.setPSC(PSC, PSC.KeepAlive, PSC.Inform, PSC.PlayerOnline);
    this.wsClient.setShowErrProxy((code, msgId) => {
      if (msgId === PSC.PlayerDLG && code === BANNED) tip(MainTextDic.s43);
    });
    this.loginData = new LoginData();
  }

  // Connection

  /** Resolves to 0 when connected. */
  async connect(host: string, port: number | string, serverId: ServerId): Promise<number | undefined> {
    try {
      return await this.wsClient.startConnect(host, port, Number(serverId));
    } catch (error) {
      console.error(error);
      return undefined;
    }
  }

  get login(): number {
    return this._login;
  }

  /** Called when the player turns to another server or account. */
  stopLogin(): void {
    this._login++;
    this.wsClient.destoryIt();
  }

  disconnect(): Promise<void> {
    return this.wsClient.sysDisconnect();
  }

  sendMsgToServer(msgId: PSC, body?: object, specialData?: string): Promise<Message> {
    return this.wsClient.send(msgId, body, specialData);
  }

  onSocket_connect_success(serverId: number, isReconnect: boolean): void {
    if (Switch.logs(LogLevel.Log)) console.log(`链接成功${isReconnect}| sid:${serverId}`);
    if (isReconnect) return;
    this.wasOpen = true;
    // The reply arrives in `onSocket_recive`.
    LoginTool.requestLogin(serverId).catch(() => this.refuse());
  }

  onSocket_connect_error(serverId: number, state: number, isReconnect: boolean): void {
    if (!isReconnect) this.showFailure(serverId, state);
  }

  onSocket_connect_close(serverId: number, state: number, isReconnect: boolean): void {
    if (isReconnect) return;
    this.showFailure(serverId, state);
    if (this.wasOpen) this.openLogin();
    else this._login++;
    this.wasOpen = false;
  }

  onSocket_recive(message: Message): void {
    if (message.mId === PSC.PlayerDLG) this.onPlayerDLG(message);
    else if (message.mId === PSC.PlayerCLR) void this.onPlayerCLR(message);
  }

  /** The connection must not reconnect by itself, because the player starts again at the login screen. */
  onReconnect_state(): SessionState {
    return SessionState.Halted;
  }

  onReconnect_Start(): void {}

  onReconnect_Timeout(): void {}

  private showFailure(serverId: number, state: number): void {
    if (state === SessionState.ClosedByUser) return;
    const server = this.loginData.getServerBySID(serverId || this.loginData.getSelectSID());
    tip(server?.status === ServerState.WeiHu ? MainTextDic.s44 : MainTextDic.s25);
  }

  /** Closes the connection of a login that has failed, so that the next login can open one. */
  private refuse(text?: string): void {
    if (text) tip(text);
    void this.wsClient.disconnect();
    this.openLogin();
  }

  /** Opens the login screen, so that the player can continue after any failure. */
  private openLogin(): void {
    this._login++;
    this.emit(Mid.LoadingDestroy);
    // The loading must end, too: its game must not begin while the player chooses another account.
    MainSceneMgr.getInstance().removeNodeByName(LoadImpl.NAME);
    void MainSceneMgr.getInstance().addNode(LoginImpl, LoginImpl.NAME, LayerLevel.default, false);
  }

  // Login

  private onPlayerDLG({ code }: Message): void {
    const { pid } = this.wsClient;
    if (code !== 0) {
      TriggerLogic(TaEvent.login_fail, { sid: Number(this.loginData.getSelectSID()) });
      return this.refuse(String(code));
    }
    if (!pid) return this.refuse(MainTextDic.s59);
    TaReport.Login(pid, String(this.loginData.getOpenId() ?? ''));
    TriggerLogic(TaEvent.login_success, baseData({ playerId: pid }));
    void this.sendMsgToServer(PSC.PlayerCLR, {
      distinctId: TaReport.getDisinctID(),
      channel: GameCFG.channel,
      cpChannel: GameCFG.creativeId,
      sharer: Math.trunc(Number(page.launchData?.sharer)) || 0,
      deviceId: TaReport.getDeviceId(),
      openId: this.loginData.getCLRUse(),
    });
  }

  private async onPlayerCLR({ code, sMsg }: Message): Promise<void> {
    if (code !== 0) return this.refuse(MainTextDic.s48);
    const reply = (sMsg ?? {}) as Partial<Resp<'PlayerCLR'>>;
    const { login } = this;
    if (reply.nowTime) serverTime.set(reply.nowTime);
    const mayPlay = await ProtectMgr.getInstance().checkProtect(reply.nowTime ?? 0);
    if (login !== this.login) return;
    if (!mayPlay) return this.refuse();
    this.loginData.setPlayerCLR(reply);
    this.loadingFor = login;
    await MainSceneMgr.getInstance().addNode(LoadImpl, LoadImpl.NAME, LayerLevel.default, true);
    // Until it appeared, the player could still turn to another account.
    if (this.loadingFor !== this.login) MainSceneMgr.getInstance().removeNodeByName(LoadImpl.NAME);
  }

  // Events

  addEvent<M extends Mid>(id: M, handler: (...args: MidEvents[M]) => void): void {
    const handlers = this.handlers.get(id);
    if (handlers) handlers.push(handler);
    else this.handlers.set(id, [handler]);
  }

  /** Removes one handler of the event, or all of them. */
  removeEvent<M extends Mid>(id: M, handler?: (...args: MidEvents[M]) => void): void {
    const left = handler ? (this.handlers.get(id) ?? []).filter((one) => one !== handler) : [];
    this.handlers.set(id, left);
  }

  /** Calls the handlers in the order in which they were added. Scripts of the page may pass all values as one list. */
  emit<M extends Mid>(id: M, ...args: MidEvents[M] | [MidEvents[M]]): void {
    if (Switch.logs(LogLevel.Log)) console.log(`mid: ${id} params: ${JSON.stringify(args)}`);
    const values = args.length === 1 && Array.isArray(args[0]) ? args[0] : args;
    for (const handler of [...(this.handlers.get(id) ?? [])]) handler(...values);
  }

  // End

  destroy(): void {
    MainMgr.instance = null;
    this.handlers.clear();
    this.wsClient.destoryIt();
    serverTime.forget();
  }

  /** Ends the launch for a restart. */
  clear(): void {
    ProtoHelper.destory();
    MainSceneMgr.getInstance().destroy();
    LoadMgr.getInstance().destroy();
    TipMgr.getInstance().destroy();
    this.destroy();
    ProtectMgr.getInstance().destroy();
  }
}
