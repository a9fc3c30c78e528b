import type { Asset, AssetType, AudioClip, SceneNode } from '../engine';

/** Whoever loads assets to keep them: a screen, or a component that loads for itself. */
export interface LoadOwner {
  /** False while it may load. */
  loadInterruptSign?: boolean;
}

/** A screen's logic, as far as helpers know it. */
export interface EntityLike {
  readonly children?: readonly EntityLike[];
  setActive(on: boolean): void;
}

/**
 * The managers that base classes and helpers use while the game runs, since modules that others need while they
 * load cannot import them. Each stands under its own name: `managers.SceneMgr.inst.activeEnv`. The start of the
 * game fills it.
 */
export interface Managers {
  // Launcher
  Agent: {
    getSwitch(name: string): unknown;
    vibrateShort(): void;
    xMsgSecCheck(text: string, sameText: string): Promise<number>;
  };
  GameCFG: { getRoleNamefilterUrl(): string };
  Http: { post(address: string, body: string): Promise<unknown> };
  MainMgr: {
    getInstance(): { readonly loginData: { readonly playerId: number; readonly isShenhe: boolean } };
  };
  Switch: { isReCharge: boolean; btnVibrateSw: boolean };
  WindowMgr: { readonly viewPortWidth: number; readonly viewPortHeight: number };

  // Framework
  Global: { showTip(text: string): void };
  LoadMgr: {
    readonly inst: {
      load<T extends Asset>(path: string, type: AssetType<T>, force?: boolean): Promise<T | null | undefined>;
      get<T extends Asset>(path: string, type: AssetType<T>): T | null | undefined;
    };
  };
  LoadUser: {
    IS_LOADUSER_INTERRUPT(owner: LoadOwner | null | undefined): boolean;
    LOAD_TO_USER<T extends Asset>(
      owner: LoadOwner,
      path: string,
      type: AssetType<T>,
    ): Promise<T | null | undefined>;
  };
  SceneMgr: { readonly inst: { readonly activeEnv?: object | null; readonly activeSceneCtorName: string } };
  Tick: { scheduleOnce(entity: EntityLike, callback: () => void, delay: number): void };

  // Features
  AudioMgr: {
    playSound(clip: AudioClip, factor?: number, checksRepeat?: boolean): unknown;
    playEx(type: number, path: string): unknown;
  };
  GameModel: {
    readonly inst: {
      readonly MHeroPower: { getPower(eid: number): number };
      readonly MMLine: { getPassIdTitle(passId: number): string };
    };
  };
  GuideBtnLog: { log(node: SceneNode): void };
}

export const managers = {} as Managers;
