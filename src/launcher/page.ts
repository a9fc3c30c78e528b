import type { IAgent } from './agent/IAgent';
import type { NativeShell } from './native/NativeShell';

/** What the page says in `CFGConfig` about the services of this client. */
export interface PageConfig {
  configHost?: string;
  backconfigHost?: string;
  creativeId?: string;
  serviceHost?: string;
  serviceAddress?: string;
  filterHost?: string;
  defaultDLG?: boolean;
  agent?: number;
  /** The address that takes the analytics' events. */
  analytics?: string;
  /** The address of the publisher's script. */
  publisherSDK?: string;
  /** The service that knows who is a minor: its addresses, and the key that it wants. */
  realName?: { lookup?: string; update?: string; holidays?: string; key?: string };
}

/** The line between the game and the native shell around it: JSON texts both ways. */
export interface NativeBridge {
  send(channel: string, text: string): void;
  listen(channel: string, listener: (text: string) => void): void;
}

/** What the publisher's script offers once it runs. */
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

/** What a platform uses of the running game. */
interface GameHub {
  sendMsgToCreater(sysId: number, param: object): unknown;
  sendMsgToServer(msgId: number, body: object): Promise<{ readonly code: number }>;
}

/** Where the player came from, as the page that started the client tells it. */
export type LaunchData = Readonly<Record<string, unknown>>;

/** The globals between the client and the page around it. Each may be missing. */
export interface PageGlobals {
  CFGConfig?: PageConfig;
  launchData?: LaunchData;
  G_DEBUG?: unknown;
  G_GM?: unknown;
  G_GUI?: unknown;
  G_LOG?: unknown;
  /** The files of the game's code, in the order in which they run. */
  G_GAME?: readonly string[];
  /** Runs files of code, each in a turn of its own. Ends when all have run. */
  takeIn?: (files: readonly string[]) => Promise<unknown>;
  /** The page loads anew after each change of its sources. */
  G_FOLLOW?: unknown;
  G_WS?: unknown;
  /** Set where errors are to be reported. */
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
  /** What the publisher's page does after a logout. */
  login?: () => void;
  /** Both only inside a native app. */
  nativeBridge?: NativeBridge;
  nativeShell?: NativeShell;
  /** The looks that a platform chooses. */
  AgentDefine?: { loadingBG?: number };
  /** The page says why the game cannot begin. */
  tellStopped?: (reason: 'graphics' | 'files' | 'browser') => void;
  /** For scripts of the page: the launch's events. */
  MainMgr?: unknown;
  /** The running game, for agents and for developers. */
  GameMgr?: GameHub;
}

export const page = globalThis as PageGlobals;
