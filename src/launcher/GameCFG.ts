import { bundles } from '../engine/bundles/bundles';
import { clock } from '../engine/time/Clock';
import { Http } from './Http';
import { storage } from '../engine/storage/storage';
import { LogLevel } from '../base/LOG';
import { localKey } from './localKey';
import { page, type PageConfig } from './page';
import { parts } from './parts';
import { Switch } from './Switch';
import { VersionRecord } from './VersionRecord';

/** The agent that connects the game to its platform */
export enum AgentType {
  default = -1,
  wechat,
  publicH5,
  nagent,
}

/** Switches whose value depends on the creative id. */
export enum CreativeSwitchEnum {
  retryLogin,
  shortcut,
  book,
  deeplink,
  share,
  openAD,
  customerSV,
  miniGameType,
  skipFake,
}

export enum GameConfigSwitchEnum {
  /** Actions that the platform must perform at the start, as a list of codes */
  platformEx,
  /** Limits for minors. */
  limits,
  ADAppId,
  ADCodeId,
}

/** The configuration document of a creative id. */
export interface GameConfig {
  versionConfig?: { verName?: string; verCode?: number | string };
  /** Also has one member for each switch */
  gameConfig?: {
    agreeUrl?: string;
    secretUrl?: string;
    health?: string;
    versign?: string;
    bundleVers?: string;
    fullPackageUrl?: string;
    /** MD5 of the app's package */
    fullPackageMd5?: string;
    increUpdatePrefix?: string;
    /** MD5 of each archive of a bundle update, by the archive's name. An archive that is not listed is not unpacked. */
    increUpdateMd5?: Readonly<Record<string, string>>;
    extendPackageUrl?: string;
  };
}

/** Unless the page says otherwise, its own host offers all services. */
const HOME = globalThis.location?.host || 'localhost:8080';
const CONFIG_HOST = `${HOME}/test/configCenter/`;

/** The members of the page's configuration that replace the built-in ones. */
const FROM_PAGE = [
  'configHost',
  'backconfigHost',
  'creativeId',
  'serviceHost',
  'serviceAddress',
  'filterHost',
  'defaultDLG',
] as const satisfies (keyof PageConfig)[];

const seconds = () => Math.floor(clock.wallTime / 1000);

/** The addresses of the services, and what the server's configuration says about this version */
export class GameCFG {
  static configHost = CONFIG_HOST;
  /** Used if the first host does not answer */
  static backconfigHost = CONFIG_HOST;
  static creativeId = 'vemo';
  static projectId = 7;
  static serviceHost = `${HOME}/`;
  static serviceAddress = `${HOME}/`;
  static filterHost = `${HOME}/words/sensitive/filter`;
  /** Whether to log in by name alone, whatever the platform offers */
  static defaultDLG = false;
  static httpRoot = 'http://';
  static channel = '';
  static useAgent: AgentType = AgentType.default;
  /** Null until the first document has arrived */
  static gameConfig: GameConfig | null = null;
  static CFGSwitchs = new Map<string, unknown>();
  static versoin = new VersionRecord();

  static init(): void {
    GameCFG.gameConfig = null;
    GameCFG.CFGSwitchs.clear();
    for (const name of FROM_PAGE) {
      const value = page.CFGConfig?.[name];
      if (value !== undefined && value !== null) Object.assign(GameCFG, { [name]: value });
    }
    GameCFG.httpRoot = Switch.WSS ? 'https://' : 'http://';
    GameCFG.versoin = new VersionRecord();
  }

  static SDKSetting(): void {
    GameCFG.useAgent = page.CFGConfig?.agent ?? AgentType.default;
    // A choice that was made on a page with a publisher locks nobody out of a page without one.
    if (GameCFG.hasPublisher && storage.get(localKey.SDKLOGIN) === '0') GameCFG.useAgent = AgentType.publicH5;
  }

  static get hasPublisher(): boolean {
    return Boolean(page.CFGConfig?.publisherSDK);
  }

  static initVer(): void {
    GameCFG.versoin.initLocalVer(page.APPVer, page.ABVer);
    const { verName, verCode } = GameCFG.gameConfig?.versionConfig ?? {};
    GameCFG.versoin.init(Number(verName ?? 0), Number(verCode ?? 0));
  }

  /** Tells the bundle loader which versions the server has. */
  static setABVersion(): void {
    const versions = GameCFG.texts.bundleVers;
    if (!versions || !GameCFG.isNeedUseServerCDN()) return;
    const parsed = parseObject(versions);
    if (!parsed) return;
    page.bundleConfigVers = { ...parsed } as Record<string, string>;
    bundles.setVersions(page.bundleConfigVers);
  }

  static isNeedUseServerCDN(): boolean {
    return GameCFG.versoin.isNeedUseServerCDN();
  }

  static isNeedUpdateAPP(): boolean {
    return GameCFG.versoin.isNeedUpdateAPP();
  }

  static isNeedUpdateAB(): boolean {
    return GameCFG.versoin.isNeedUpdateAB();
  }

  static getConfigUrl(host = GameCFG.configHost): string {
    return GameCFG.documentUrl(host, 'config');
  }

  static getServerListUrl(host = GameCFG.configHost): string {
    return GameCFG.documentUrl(host, 'server');
  }

  static getNotifiUrl(host: string, serverId: number | string, creativeId: string): string {
    const document = `notice/${GameCFG.projectId}/config/${serverId}-${creativeId}.json`;
    return `${GameCFG.httpRoot}${host}${document}?_t=${seconds()}`;
  }

  static getPlayerServersUrl(
    linkKey: string,
    userType: number | string,
    timestamp: number | string,
    token: string,
  ): string {
    const query = {
      link_key: linkKey,
      channel_id: GameCFG.creativeId,
      user_type: userType,
      token,
      timestamp,
      t: clock.wallTime,
    };
    // A token may contain characters that would end the parameter.
    const pairs = Object.entries(query).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
    return `${GameCFG.httpRoot}${GameCFG.serviceHost}user/login-servers?${pairs.join('&')}`;
  }

  static getKeFuQuestionListUrl(): string {
    return `${GameCFG.httpRoot}${GameCFG.serviceAddress}question/list/${selectedServer()}/`;
  }

  static getKeFuQuestionPostUrl(): string {
    return `${GameCFG.httpRoot}${GameCFG.serviceAddress}question/post/${selectedServer()}`;
  }

  static getKeFuQuestionScoreUrl(): string {
    return `${GameCFG.httpRoot}${GameCFG.serviceAddress}question/score/`;
  }

  static getGiftAddressUrl(): string {
    return `${GameCFG.httpRoot}${GameCFG.serviceAddress}card/consume`;
  }

  static getRoleNamefilterUrl(): string {
    return `${GameCFG.httpRoot}${GameCFG.filterHost}`;
  }

  static getAgreeUrl(): string {
    return `${GameCFG.texts.agreeUrl ?? ''}?t=${clock.wallTime}`;
  }

  static getSecretUrl(): string {
    return `${GameCFG.texts.secretUrl ?? ''}?t=${clock.wallTime}`;
  }

  /** The health notice, its second paragraph on a line of its own. */
  static getHealth(): string | undefined {
    return GameCFG.texts.health?.replace('\\n', '\n    ');
  }

  /** The line about the licence to publish. */
  static getVersign(): string | undefined {
    return GameCFG.texts.versign;
  }

  /** The value of a switch for this creative id. The first value found is kept for the whole run. */
  static creativeSwitch<T = boolean>(key: CreativeSwitchEnum, byDefault: T): T {
    return GameCFG.look(CreativeSwitchEnum[key], byDefault, (text) => {
      const value = parseObject(text)?.[GameCFG.creativeId];
      return (value ?? byDefault) as T;
    });
  }

  /** The value of a switch exactly as the configuration has it. The first value found is kept for the whole run. */
  static configSwitch<T>(key: GameConfigSwitchEnum, byDefault: T): T {
    return GameCFG.look(GameConfigSwitchEnum[key], byDefault, (value) => value as T);
  }

  static getADParam(): { adAppId: string; adCodeId: string } {
    return {
      adAppId: GameCFG.configSwitch(GameConfigSwitchEnum.ADAppId, ''),
      adCodeId: GameCFG.configSwitch(GameConfigSwitchEnum.ADCodeId, ''),
    };
  }

  /** Loads the configuration document; resolves to null if neither host has one. */
  static async requestConfig(): Promise<GameConfig | null> {
    if (Switch.logs(LogLevel.Log)) console.log(`request config ${GameCFG.getConfigUrl()}`);
    const document =
      (await fetchDocument<GameConfig>(GameCFG.getConfigUrl())) ??
      (await fetchDocument<GameConfig>(GameCFG.getConfigUrl(GameCFG.backconfigHost)));
    GameCFG.gameConfig = document ?? GameCFG.gameConfig;
    return document;
  }

  /**
   * Loads the server list and passes it to the login data. Resolves to the document, or to null if neither host has
   * one.
   */
  static async requestServerList(): Promise<{ serverList?: object[] } | null> {
    const document =
      (await fetchDocument<{ serverList?: object[] }>(GameCFG.getServerListUrl())) ??
      (await fetchDocument<{ serverList?: object[] }>(GameCFG.getServerListUrl(GameCFG.backconfigHost)));
    if (document?.serverList) parts.MainMgr.getInstance().loginData.setServerListInfo(document.serverList);
    return document;
  }

  /** Loads a server's notices; rejects if that fails. */
  static async requestNotify(serverId: number | string): Promise<unknown> {
    const address = GameCFG.getNotifiUrl(GameCFG.configHost, serverId, GameCFG.creativeId);
    return Http.get(address).catch(() => Http.get(address));
  }

  private static documentUrl(host: string, kind: string): string {
    const { httpRoot, projectId, creativeId } = GameCFG;
    return `${httpRoot}${host}${kind}/${projectId}/${creativeId}.json?_t=${seconds()}`;
  }

  private static get texts(): NonNullable<GameConfig['gameConfig']> {
    return GameCFG.gameConfig?.gameConfig ?? {};
  }

  private static look<T>(name: string, byDefault: T, read: (value: unknown) => T): T {
    if (GameCFG.CFGSwitchs.has(name)) return GameCFG.CFGSwitchs.get(name) as T;
    // Without a configuration, the default value is not kept.
    if (!GameCFG.gameConfig) return byDefault;
    const value = (GameCFG.texts as Record<string, unknown>)[name];
    const isEmpty = value === undefined || value === null || value === '';
    const found = isEmpty ? byDefault : read(value);
    GameCFG.CFGSwitchs.set(name, found);
    return found;
  }
}

function selectedServer(): number | string | null | undefined {
  return parts.MainMgr.getInstance().loginData.getSelectSID();
}

/** Null for a text that is not a JSON object: a mistake in the configuration must not stop the start. */
function parseObject(text: unknown): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text as string);
    return typeof value === 'object' ? (value as Record<string, unknown> | null) : null;
  } catch {
    return null;
  }
}

/** Null for any failure, and for an answer that is not a document, such as the login page of a network */
async function fetchDocument<T extends object>(address: string): Promise<T | null> {
  try {
    const answer = await Http.get(address);
    return typeof answer === 'object' ? (answer as T | null) : null;
  } catch {
    return null;
  }
}
