import type { IAgent } from './agent/IAgent';
import type { NativeShell } from './native/NativeShell';

/** The addresses and settings of services that the page defines in `CFGConfig` */
export interface PageConfig {
  configHost?: string;
  backconfigHost?: string;
  creativeId?: string;
  serviceHost?: string;
  serviceAddress?: string;
  filterHost?: string;
  defaultDLG?: boolean;
  agent?: number;
  /** The address to which the analytics' events are sent */
  analytics?: string;
  /** The address of the publisher's script. */
  publisherSDK?: string;
  /** The service that knows which players are minors: its addresses, and the key that it requires */
  realName?: { lookup?: string; update?: string; holidays?: string; key?: string };
}

/** The connection between the game and the native shell around it. Both send JSON texts. */
export interface NativeBridge {
  send(channel: string, text: string): void;
  listen(channel: string, listener: (text: string) => void): void;
}

/** What the publisher's script offers once it has run */
export interface PublisherSDK {
  readonly code: Readonly<
    Record<
      | 'INIT_SUCCESS'
      | 'INIT_FAIL'
      | 'LOGIN_SUCCESS'
      | 'LOGOUT_SUCCESS'
      | 'SWITCH_SUCCESS'
      | 'PAY_SUCCESS'
      | 'PAY_CANCEL'
      | 'PAY_FAIL'
      | 'EXIT_SUCCESS',
      number
    >
  >;
  init(callback: (code: number, message: unknown) => void): void;
  login(data: unknown): void;
  hasSwitchAccount(): boolean;
  switchAccount(): void;
  pay(record: object): void;
  submitData(type: number, record: object): void;
}

/** The parts of the running game that platforms use */
interface GameHub {
  sendMsgToCreater(sysId: number, param: object): unknown;
  sendMsgToServer(msgId: number, body: object): Promise<{ readonly code: number }>;
}

/** Where the player came from, according to the page that started the client */
export type LaunchData = Readonly<Record<string, unknown>>;

/** The global variables that client and page share. Each may be missing. */
export interface PageGlobals {
  CFGConfig?: PageConfig;
  launchData?: LaunchData;
  G_DEBUG?: unknown;
  G_GM?: unknown;
  G_GUI?: unknown;
  G_LOG?: unknown;
  /** The files of the game's code, in the order in which they run. */
  G_GAME?: readonly string[];
  /** Runs script files one after the other, each in a task of its own. Resolves when all have run. */
  takeIn?: (files: readonly string[]) => Promise<unknown>;
  /** If set, the page reloads after each change of its sources. */
  G_FOLLOW?: unknown;
  G_WS?: unknown;
  /** If set, errors are reported. */
  G_IP?: unknown;
  USEBIN?: unknown;
  UCGame?: unknown;
  OSPlatform?: string;
  showAPPVer?: string;
  APPVer?: number | string;
  ABVer?: number | string;
  qdsign?: string;
  /** Versions of asset bundles by name, for the bundle loader. */
  bundleConfigVers?: Record<string, string>;
  /** The platform in use. */
  agent?: IAgent;
  /** The platform that a mini-game host brings along. */
  Agent?: IAgent;
  pelkaH5SDK?: PublisherSDK;
  /** Called after a logout; defined by the publisher's page */
  login?: () => void;
  /** These two only exist inside a native app. */
  nativeBridge?: NativeBridge;
  nativeShell?: NativeShell;
  /** Settings with which a platform changes the look of the game */
  AgentDefine?: { loadingBG?: number };
  /** Shows on the page why the game cannot begin. */
  tellStopped?: (reason: 'graphics' | 'files' | 'browser') => void;
  /** The launch's events, for scripts of the page */
  MainMgr?: unknown;
  /** The running game, for agents and for developers. */
  GameMgr?: GameHub;
}

export const page = globalThis as PageGlobals;
