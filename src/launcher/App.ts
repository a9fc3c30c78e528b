import { Component, component, clock, scenes, SceneNode, storage } from '../engine';
import { Agent } from './agent/Agent';
import { AgreeDialogImpl } from './agree/AgreeDialogImpl';
import { CreativeSwitchEnum, GameCFG, GameConfigSwitchEnum } from './GameCFG';
import { localKey } from './localKey';
import { LoginImpl } from './login/LoginImpl';
import { LoginTool } from './login/LoginTool';
import { MainMgr } from './login/MainMgr';
import { Mid } from './login/Mid';
import { PromiseTimeout } from './login/PromiseTimeout';
import { page } from './page';
import { ProtectMgr } from './protect/ProtectMgr';
import { Switch } from './Switch';
import { TaEvent } from './TaEvent';
import { TriggerLogic } from './TgPoint';
import { MainTextDic } from './tips/MainTextDic';
import { ToError } from './ToError';
import { UpdateMgr } from './update/UpdateMgr';
import { LayerLevel } from './view/LayerLevel';
import { MainSceneMgr } from './view/MainSceneMgr';

declare global {
  interface Components {
    App: App;
  }
}

/** Added to the search paths of a native app, which remain when its scripts restart */
const RESTART_MARK = 'TEST_PATH';
const COUNT_KEY = 'CODE';
const AGENT_LIMIT = 3000;
/** Shortest time between two attempts in milliseconds, because an agent may fail at once */
const AGENT_PAUSE = 500;
const CONNECT_TRIES = 3;

/** Actions that the configuration can require before anything else */
enum PlatformAction {
  Agreement = 1,
  Permissions,
}

const step = (text: string): void => MainMgr.getInstance().emit(Mid.Load_MsgAndProVal, text);

/** Starts the client: from the first scene to a connection, or to the login screen. */
@component('App')
export class App extends Component {
  /** How often the client was started on this device. */
  static CODE = 1;

  persistNode: SceneNode | null = null;
  private updateMgr!: UpdateMgr;

  override onLoad(): void {
    const count = storage.get(COUNT_KEY);
    if (count) App.CODE = Number(count) + 1;
    storage.set(COUNT_KEY, String(App.CODE));
    const kept = this.persistNode ?? this.node;
    scenes.keep(kept);
    page.MainMgr = MainMgr;
    Switch.init();
    GameCFG.init();
    noticeRestart();
    TriggerLogic(TaEvent.js_main_start);
    MainSceneMgr.getInstance().runScene(kept);
    Agent.create();
    void this.onCreate(PromiseTimeout(Agent.initSwitch(), -1));
    ToError.init();
  }

  /** Every step repeats until it succeeds, or leads to the login screen. */
  async onCreate(agentSwitches: Promise<unknown>): Promise<void> {
    this.updateMgr = UpdateMgr.create();
    step(MainTextDic.s32);
    await this.updateMgr.requestGameConfig();
    await runPlatformActions();
    await initAgent();
    Agent.initAD(GameCFG.getADParam());
    await agentSwitches;
    Switch.initAgentSwitch();
    await this.updateMgr.checkUpdate();
    ProtectMgr.getInstance().setLimits(GameCFG.configSwitch(GameConfigSwitchEnum.limits, null));
    this.updateMgr.setHealth();
    await this.onAppStart();
  }

  onAppStart(): Promise<void> {
    return App.start();
  }

  /** Connects to the server that the player used last, or else opens the login screen. */
  static async start(): Promise<void> {
    step(MainTextDic.s34);
    const mayRetry = GameCFG.creativeSwitch(CreativeSwitchEnum.retryLogin, true);
    const knowsAccount = Boolean(storage.get(localKey.openId));
    if (!mayRetry || !knowsAccount) await LoginTool.loginAction();
    else if (await enterLastServer()) return;
    await MainSceneMgr.getInstance().addNode(LoginImpl, LoginImpl.NAME, LayerLevel.default, true);
  }
}

/** Returns false if the player has to choose a server, or if the server does not answer. */
async function enterLastServer(): Promise<boolean> {
  await LoginTool.autoLoginAction();
  step(MainTextDic.s35);
  const reply = await LoginTool.requestPlayerServers();
  if (reply === null) return false;
  const { loginData } = MainMgr.getInstance();
  loginData.setPlayerServers(reply.servers ?? []);
  const server = loginData.getServerBySID(loginData.getSelectSID());
  if (server === undefined) return false;
  Switch.isJumpChooseSever = Switch.isSettingRestart ?? Number(server.isJumpChooseSever ?? 1) !== 0;
  if (!Switch.isJumpChooseSever || !(await ProtectMgr.getInstance().checkRealName())) return false;
  step(MainTextDic.s36);
  for (let i = 0; i < CONNECT_TRIES; i++) if (await LoginTool.connectServer(server)) return true;
  return false;
}

/** If the mark is already there, this start is a restart. */
function noticeRestart(): void {
  const shell = page.nativeShell;
  if (!shell) return;
  if (shell.searchPaths.some((path) => path.includes(RESTART_MARK))) Switch.isSettingRestart = true;
  else shell.searchPaths = [...shell.searchPaths, RESTART_MARK];
}

async function runPlatformActions(): Promise<void> {
  for (const action of GameCFG.configSwitch<number[]>(GameConfigSwitchEnum.platformEx, [])) {
    if (action === PlatformAction.Agreement) await askForAgreement();
    else if (action === PlatformAction.Permissions) await Agent.checkPermissions('');
  }
}

/** Asks the player to accept the agreements. Players who refuse leave the game, or else are asked again. */
async function askForAgreement(): Promise<void> {
  while (!LoginTool.isAgreeEx()) {
    const accepted = await new Promise<boolean>((answer) => {
      const scene = MainSceneMgr.getInstance();
      void scene.addNode(AgreeDialogImpl, AgreeDialogImpl.NAME, LayerLevel.middle, [answer]);
    });
    if (accepted) return void LoginTool.setAgreeEx();
    await quit();
  }
}

/** Resolves if the game goes on: browsers don't close a page that the player has opened himself. */
async function quit(): Promise<void> {
  if (!page.nativeShell) return globalThis.close?.();
  page.nativeShell.quit();
  return new Promise(() => {});
}

async function initAgent(): Promise<void> {
  for (;;) {
    const pause = clock.sleep(AGENT_PAUSE);
    TriggerLogic(TaEvent.request_SDK);
    await PromiseTimeout(Agent.init(), AGENT_LIMIT);
    if (Agent.initSuccess) break;
    TriggerLogic(TaEvent.request_SDK_fail);
    MainMgr.getInstance().emit(Mid.Load_Msg, MainTextDic.s42);
    await pause;
  }
  TriggerLogic(TaEvent.request_SDK_success);
}
