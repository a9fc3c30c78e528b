import { setErrorReport } from '../engine/scene/errors';
import { clock } from '../engine/time/Clock';
import type { Properties } from './AnalyticsClient';
import { GameCFG } from './GameCFG';
import { LogLevel } from '../base/LOG';
import { page } from './page';
import { parts } from './parts';
import { quietly } from './quietly';
import { Switch } from './Switch';
import { TaReport } from './TaReport';

/** Where an error was caught */
enum Kind {
  PageHandler = 1,
  Promise,
  PageEvent,
  Engine,
  NativeShell,
}

/** Catches what no code handles, writes it to the console and reports it, within limits. */
export class ToError {
  private static readonly _eCountMax = 10;
  private static readonly _eTspMax = 300;
  /** After this many errors of one kind in a row, counting starts again. */
  private static readonly _runMax = 300;
  private static _tag: number | null = null;
  private static _eCount = 0;
  private static _eTsp = 0;

  /** Registers handlers with the page and the engine. Without a page, errors still end the run, as tests need it. */
  static init(): void {
    ToError._tag = null;
    ToError._eCount = 0;
    ToError._eTsp = 0;
    if (typeof window === 'undefined') return;
    window.onerror = onPageError;
    window.addEventListener('unhandledrejection', onRejection);
    window.addEventListener('error', onErrorEvent);
    setErrorReport((error) => capture(Kind.Engine, textOf(error)));
    page.nativeShell?.onScriptError((message, stack) => capture(Kind.NativeShell, `${message}\n${stack}`));
  }

  /**
   * Reports an error if the page wants reports. Of consecutive errors of one kind, reports the first eleven, then at
   * most one every 300 ms.
   */
  static upError2TA(kind: number, text: string): void {
    if (!page.G_IP) return;
    const now = clock.wallTime;
    if (kind !== ToError._tag) {
      ToError._tag = kind;
      ToError._eTsp = now;
      ToError._eCount = 0;
    }
    if (ToError._eCount > ToError._eCountMax && now - ToError._eTsp < ToError._eTspMax) return;
    ToError._eCount = ToError._eCount > ToError._runMax ? 1 : ToError._eCount + 1;
    ToError._eTsp = now;
    quietly(() => TaReport.upError(recordOf(text, now)));
  }
}

/**
 * The error that was handled last. The page passes an error to its handler and also to listeners, but it counts only
 * once.
 */
let handled: unknown = null;

function onPageError(
  message: unknown,
  _file?: string,
  _line?: number,
  _column?: number,
  error?: Error,
): void {
  handled = message;
  capture(Kind.PageHandler, error ? textOf(error) : String(message));
}

function onErrorEvent({ message }: ErrorEvent): void {
  const isNew = message !== handled;
  handled = null;
  if (isNew) capture(Kind.PageEvent, message);
}

function onRejection({ reason }: PromiseRejectionEvent): void {
  capture(Kind.Promise, textOf(reason), reason);
}

function capture(kind: Kind, text: string, shown: unknown = text): void {
  ToError.upError2TA(kind, text);
  if (Switch.logs(LogLevel.Error)) console.error(shown);
}

/** Anything can be thrown, even undefined. */
function textOf(error: unknown): string {
  const { stack, message } = (error ?? {}) as Partial<Error>;
  return stack || message || String(error);
}

function recordOf(text: string, now: number): Properties {
  return {
    c_err: text,
    c_pid: parts.MainMgr.getInstance().loginData.playerId,
    c_ver: GameCFG.versoin.getClientVersion(),
    c_time: now,
    c_platform: Switch.getPlatform(),
    c_creativeId: GameCFG.creativeId,
  };
}
