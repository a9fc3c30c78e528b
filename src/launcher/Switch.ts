import { storage } from '../engine/storage/storage';
import { chosenFrameRate } from './frameRates';
import { localKey } from './localKey';
import type { LogLevel } from '../base/LOG';
import { page, type PageGlobals } from './page';
import { parts } from './parts';

export const sysPlatform = { Android: 'android', Ios: 'ios', unknown: 'unknown' } as const;

/** The global variables through which mini-game hosts offer their runtime; all quick games share one. */
const MINI_GAME_RUNTIMES = ['wx', 'my', 'swan', 'tt', 'qg'];
const QUICK_GAMES = 'qg';

/** The global variable of the page that sets each switch */
const PAGE_GLOBALS = { DEBUG: 'G_DEBUG', GM: 'G_GM', GUI: 'G_GUI', LOG: 'G_LOG', WSS: 'G_WS' } as const;

/** Switches for the whole client */
export class Switch {
  static DEBUG = true;
  static GM = true;
  /** The tutorial runs, and mini-games are offered. */
  static GUI = false;
  /** The log levels that reach the console, as a sum of `LogLevel`. */
  static LOG = 15;
  /** Secure schemes for requests and for the game's socket. */
  static WSS = false;
  static ignoreCheckUpdate = false;
  static occlusion = true;
  static screenShot = true;
  static dynamicAtlas = false;
  static isReCharge = true;
  static isIOSReCharge = true;
  static exchangeCodeSw = true;
  static isAD = false;
  static isShare = false;
  static isOpenEntityAnim = true;
  static isCloseEntityAnim = true;
  static isJumpChooseSever = true;
  /** True if the client has restarted within its process, false if the player asked for the restart */
  static isSettingRestart: boolean | undefined = undefined;
  static btnVibrateSw = true;
  /** Whether the tables come from the single zipped bundle */
  static isUseCFGBin = false;
  static WAIT = false;

  static init(): void {
    for (const [name, global] of Object.entries(PAGE_GLOBALS)) {
      const value = page[global as keyof PageGlobals];
      if (value !== undefined && value !== null) Object.assign(Switch, { [name]: value });
    }
    Switch.useBin();
  }

  static useBin(): void {
    Switch.isUseCFGBin = Boolean(page.USEBIN) || !Switch.isMINIGame();
  }

  /** Sets vibration and frame rate as the player has chosen or, without a choice, as the agent's switches say. */
  static initAgentSwitch(): void {
    const { Agent } = parts;
    const vibrate = storage.get(localKey.vibrateSw);
    const isVibrating = vibrate ? Number(vibrate) !== 0 : Boolean(Agent.getSwitch('vibrateOpen'));
    Switch.btnVibrateSw = Boolean(Agent.getSwitch('vibrateShow')) && isVibrating;
    Agent.setFrameRate(chosenFrameRate());
  }

  /** Whether a level is written to the console. For the launch, which runs before `LOG` is ready. */
  static logs(level: LogLevel): boolean {
    return (Switch.LOG & level) !== 0;
  }

  static isMINIGame(): boolean {
    return miniGameRuntime() !== null || Switch.isMINIGameInBrowser();
  }

  static isMINIGameInBrowser(): boolean {
    return Boolean(page.UCGame);
  }

  /** Whether the host forbids payments on this device. */
  static isWechatIOSPlatform(): boolean {
    const runtime = miniGameRuntime();
    return runtime !== null && runtime !== QUICK_GAMES && hostSystem() === sysPlatform.Ios;
  }

  static getPlatform(): string {
    if (Switch.isMINIGame()) return hostSystem();
    const device = typeof navigator === 'undefined' ? '' : navigator.userAgent;
    if (/android/i.test(device)) return sysPlatform.Android;
    return /iphone|ipad|ipod/i.test(device) ? sysPlatform.Ios : sysPlatform.unknown;
  }
}

/** The system under a mini-game host, as the host tells it. */
function hostSystem(): string {
  return String(page.OSPlatform ?? '').toLowerCase();
}

/** Web pages inside such an app may see its global variable, too, but only games can create a canvas with it. */
function miniGameRuntime(): string | null {
  const globals = globalThis as unknown as Record<string, { createCanvas?: unknown } | undefined>;
  return MINI_GAME_RUNTIMES.find((name) => typeof globals[name]?.createCanvas === 'function') ?? null;
}
