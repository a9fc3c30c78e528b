import { lateRecord } from '../launcher/lateRecord';
import type { Asset, AssetType, AudioClip, ComponentClass, SceneNode } from '../engine';
import type { BindIder } from './ecs/BindIder';
import type { Entity, EntityClass } from './ecs/Entity';
import type { CompLoader } from '../ui/composite/CompLoader';

/** Whoever loads assets to keep them: a screen, or a component that loads for itself. */
export interface LoadOwner {
  /** What it holds or wants; `held` is set once its load has ended. */
  resInfoArr?: { readonly path: string; readonly type: AssetType; held?: boolean }[];
  /** What is on its way, by load key. */
  resLoadingMap?: Map<string, Promise<unknown>>;
  /** False while it may load. */
  loadInterruptSign?: boolean;
}

/** A screen's logic, as far as helpers know it. */
export interface EntityLike {
  /** Its closing has begun. */
  readonly destroyed?: boolean;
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
    getInstance(): { readonly loginData: { readonly playerId: number; isShenhe(): boolean } };
  };
  Switch: {
    isReCharge: boolean;
    btnVibrateSw: boolean;
    occlusion: boolean;
    screenShot: boolean;
    dynamicAtlas: boolean;
    isOpenEntityAnim: boolean;
    isCloseEntityAnim: boolean;
  };
  TaEvent: { readonly play_method_online: number };
  TOTA(event: number, data?: object): void;
  WindowMgr: { readonly viewPortWidth: number; readonly viewPortHeight: number };

  // Framework
  GameMgr: { readonly inst: { readonly bindIder?: BindIder | null; bindTarget(target: object): void } };
  Global: { showTip(text: string): void };
  LoadMgr: {
    readonly inst: {
      load<T extends Asset>(path: string, type: AssetType<T>, force?: boolean): Promise<T | null | undefined>;
      get<T extends Asset>(path: string, type: AssetType<T>): T | null | undefined;
    };
  };
  LoadUser: {
    ADD_ASSET_TO_USER(owner: LoadOwner, path: string, type: AssetType, warn?: boolean): void;
    /** Loads the owner's list; false when anything failed. */
    LOADUSER(owner: LoadOwner, loading?: object | null): Promise<boolean>;
    /** Takes the list from what is loaded already; false when anything is not. */
    LOADSYNCUSER(owner: LoadOwner): boolean;
    UNLOADUSER(owner: LoadOwner): void;
    IS_LOADUSER_INTERRUPT(owner: LoadOwner | null | undefined): boolean;
    LOAD_TO_USER<T extends Asset>(
      owner: LoadOwner,
      path: string,
      type: AssetType<T>,
    ): Promise<T | null | undefined>;
  };
  SceneMgr: { readonly inst: { readonly activeEnv?: object | null; readonly activeSceneCtorName: string } };
  Tick: { scheduleOnce(entity: EntityLike, callback: () => void, delay: number): void };

  /** Shown while a screen loads; the parameter is the kind of loading. */
  LoadingEntityBox: EntityClass;
  /** The base of loading screens, which never get one themselves. */
  LoadingEntity: abstract new () => Entity;

  // Features
  ActivityOpen: { checkActOpen(type: number, aid: number, showTip?: boolean): boolean };
  AudioMgr: {
    playSound(clip: AudioClip | null, factor?: number, checksRepeat?: boolean): unknown;
    playEx(type: number, path: string): unknown;
  };
  /** The merged table of all items. */
  BagRef?: { readonly inst: { reset(): void } };
  /** Of the battle simulator: where a developer keeps the sources of the configuration. */
  configRootPath?: string;
  GameModel: {
    readonly inst: {
      readonly MHeroPower: { getPower(eid: number): number };
      readonly MMLine: { getPassIdTitle(passId: number): string };
    };
  };
  GuideBtnLog: { log(node: SceneNode): void };
  CompLoader: new () => CompLoader;
  /** Fits the canvas to the display. */
  ScreenAdapter?: ComponentClass;
  SystemOpen: { checkSysOpen(sysId: number, showTip?: boolean, baseOnly?: boolean): boolean };
  ViewTreeMgr: {
    readonly inst: {
      readonly sysIdTree: {
        getSysIdParents(sysId: number): number[];
        getChildSysIds(sysId: number): number[];
      };
    };
  };
}

export const managers = lateRecord<Managers>('managers', ['BagRef', 'ScreenAdapter']);
