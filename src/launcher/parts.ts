import type { Asset } from '../engine/assets/Asset';
import type { AssetType } from '../engine/scene/registry';
import { lateRecord } from './lateRecord';
import type { SubmitRoleType } from './SubmitRoleType';

/** The login data, as far as configuration and reports know it. */
export interface LoginFacts {
  readonly playerId: number;
  readonly newPlayer: number;
  getSelectSID(): number | string | null | undefined;
  getServerBySID(id: number | string): { readonly name?: string } | null | undefined;
  setServerListInfo(list: object[]): void;
}

/** The game's models, as far as role reports know them. */
export interface RoleModels {
  readonly MRole: {
    readonly playerId: number;
    readonly username: string;
    readonly level: number;
    readonly vip: number;
    readonly power: number;
    readonly createTime: number;
  };
  readonly MMBag: { readonly diamond: number };
  readonly MGuide: { readonly finish: boolean };
  readonly MGlobal: { getServerTime(): number };
}

/**
 * What configuration, reports and connection use of the rest of the client, each under its own name. The start of
 * the client fills the record, since these files are loaded by the very classes that they call.
 */
export interface LaunchParts {
  App: { readonly CODE: number };
  Agent: {
    submit(type: SubmitRoleType, record: object): void;
    getSwitch(name: string, fallback?: () => unknown): unknown;
    setFrameRate(rate: string): void;
  };
  /** The launch's own loader. */
  LoadMgr: {
    getInstance(): {
      onLoadAsset<T extends Asset>(path: string, type: AssetType<T>): Promise<T | null | undefined>;
    };
  };
  MainMgr: { getInstance(): { readonly loginData: LoginFacts } };
  /** There once the game runs. */
  GameModel: { readonly inst: RoleModels };
  Launch?: { restart(): Promise<void> };
}

export const parts = lateRecord<LaunchParts>('parts', ['Launch']);
