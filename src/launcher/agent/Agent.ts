/*
 * Routes the client's platform calls to the one `IAgent` that `create` stores in `page.agent`, so
 * `create` has to run before nearly everything else here. Logins, account pages and payments take
 * a second route, which may lead to `defaultAgent` while reports and advertisements still go to
 * the platform. Optional platform methods are called with `?.`, and where callers need an answer,
 * a missing method yields a substitute value. Platform answers arrive as JSON text and are reduced
 * here to codes.
 */
import { frames } from '../../engine';
import { AgentType, GameCFG } from '../GameCFG';
import { page } from '../page';
import type { SubmitRoleType } from '../SubmitRoleType';
import { ProtectMgr } from '../protect/ProtectMgr';
import { TaEvent } from '../TaEvent';
import { TaReport } from '../TaReport';
import {
  type ADRequest,
  type AgentHandler,
  answerOf,
  type IAgent,
  type PayRecord,
  type PointData,
} from './IAgent';
import { TipMgr } from '../tips/TipMgr';
import { defaultAgent } from './defaultAgent';
import { NAgent } from './NAgent';
import { publicAgent } from './publicAgent';

/** Additional functions of a platform, under the names that the platform knows */
export enum Expansion {
  /**
   * The names themselves reach the platform through `Expansion[task]`, so renaming a member
   * changes the request.
   */
  book,
  deeplink,
  shortcut,
  verifyRealName,
}

/** How an advertisement ended. */
type ADResult = '0' | '-1' | '-2';

/**
 * An `openAD` answer with this code leaves out the `ad_ret` report, but the caller still gets
 * "-1".
 */
const NOT_ASKED = -1000;
const CHECK_UNKNOWN = -2;

/** The platform that the game runs on. */
export class Agent {
  static initSuccess = false;
  private static _switchs: Record<string, unknown> | null = null;

  static create(): void {
    Agent.initSuccess = false;
    Agent._switchs = null;
    GameCFG.SDKSetting();
    page.agent = agentFor(GameCFG.useAgent);
  }

  /** Whether accounts are names, without a platform. */
  static useDefault(): boolean {
    return GameCFG.defaultDLG || GameCFG.useAgent === AgentType.default;
  }

  static async init(request: object = {}): Promise<0 | -1> {
    const { code } = JSON.parse(await current().init(request)) as { code: number };
    if (code === 0) {
      Agent.initSuccess = true;
      return 0;
    }
    void TipMgr.getInstance().showMsgTip('init fail');
    return -1;
  }

  /**
   * Initialises on demand. A nonzero code from `init` doesn't stop the login, but a rejection
   * does.
   */
  static async Login(done: AgentHandler, data?: object): Promise<void> {
    if (!Agent.initSuccess) await Agent.init();
    accounts().login(done, data);
  }

  static openAccout(done: AgentHandler, data?: object): void {
    accounts().openAccount(done, data);
  }

  static openPay(done: AgentHandler, record: PayRecord): void {
    // The amount is recorded only for code 0, and the upload is not awaited, so `done` doesn't
    // wait for it.
    accounts().recharge((code, answer) => {
      if (code === 0) void ProtectMgr.getInstance().uploadAmount(record.Amount);
      done(code, answer);
    }, record);
  }

  static submit(type: SubmitRoleType, record: PointData = {}): void {
    // Writes into the caller's own object, which therefore keeps `submitType` afterwards.
    record.submitType = type;
    current().submit(record);
  }

  static initAD(ids: object): void {
    current().initAD?.(ids);
  }

  /**
   * Shows an advertisement. Resolves to "0" if it was watched to the end, "-1" if not, "-2" if there was none to show.
   */
  static openAD(request: ADRequest): Promise<ADResult> {
    const { adType } = request;
    return new Promise((resolve) => {
      void current()
        .openAD(
          request,
          () => TaReport.upload(TaEvent.open_ad, { adType }),
          ({ code, msg }) => {
            TaReport.upload(TaEvent.ad_load, { ret: code, adType, msg });
            // This settles the promise first, so the `resolve` at the end has no effect. If
            // loading gives code 5 and the final answer is -1, the caller gets "-2", while
            // `ad_ret` is still reported with -1. A missing code counts as a failure too.
            if (code !== 0) resolve('-2');
          },
          ({ msg }) => TaReport.upload(TaEvent.ad_ret, { ret: -2, adType, msg }),
        )
        .then((text) => (JSON.parse(text) as { code: number }).code)
        .catch(() => -1)
        .then((code) => {
          if (code !== NOT_ASKED) TaReport.upload(TaEvent.ad_ret, { ret: code === 0 ? 0 : -1, adType });
          resolve(code === 0 ? '0' : '-1');
        });
    });
  }

  static async loadSubPackage(
    request: { subscripts: readonly string[] },
    progress: () => void,
  ): Promise<boolean> {
    // Hosts return nothing if the code was loaded.
    return (await current().loadSubPackage(request, progress)) !== false;
  }

  static vibrateShort(): void {
    current().vibrateShort?.();
  }

  static triggerGC(): void {
    current().gc?.();
  }

  static share(text: string): Promise<unknown> | undefined {
    return current().share?.(text);
  }

  static onBeShareListener(listener: (() => void) | null): void {
    current().onBeShareListener?.(listener);
  }

  static xCopy(text: string): unknown {
    return current().xCopy?.(text);
  }

  /** Checks a text; -1 means that the text is rejected. */
  static async xMsgSecCheck(text: string, sameText: string): Promise<number> {
    return Number((await current().xMsgSecCheck?.(text, sameText)) ?? CHECK_UNKNOWN);
  }

  static async initSwitch(): Promise<void> {
    const text = await current().initSwitch?.();
    if (text) Agent._switchs = JSON.parse(text) as Record<string, unknown>;
  }

  static getSwitch(name: string, fallback?: () => unknown): unknown {
    // With `??`, a platform value of 0 or false wins over the fallback, which is called only if
    // the switch is missing or null.
    return Agent._switchs?.[name] ?? fallback?.() ?? false;
  }

  static install(path: string): void {
    current().install?.(path);
  }

  static clearup(): void {
    current().clearup?.();
  }

  static setFrameRate(rate: string): void {
    frames.rate = parseInt(rate, 10);
    current().setFrameRate?.(rate);
  }

  static reStartGameProcess(): void {
    current().reStartGameProcess?.();
  }

  static async expansionInterface(task: Expansion, argument?: unknown): Promise<string> {
    // Without the method, callers get `{"code":-1}`, which they can parse like a real answer.
    return (await current().expansionInterface?.(Expansion[task], argument)) ?? answerOf(-1);
  }

  static async checkPermissions(data: string): Promise<string> {
    return (await current().checkPermissions?.(data)) ?? answerOf(-1);
  }
}

/**
 * Looked up on each call, so that a later `create` takes effect at once.
 */
const current = (): IAgent => page.agent!;

/** The agent that handles accounts and payments */
const accounts = (): IAgent => (Agent.useDefault() ? defaultAgent : current());

function agentFor(type: AgentType): IAgent {
  // Without `page.Agent`, this type ends at `defaultAgent` below.
  if (type === AgentType.wechat && page.Agent) return page.Agent;
  if (type === AgentType.publicH5) return publicAgent;
  return type === AgentType.nagent ? new NAgent() : defaultAgent;
}
