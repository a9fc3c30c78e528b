import { lateRecord } from '../launcher/lateRecord';
import type { Agent } from '../launcher/agent/Agent';
import type { GameCFG } from '../launcher/GameCFG';
import type { Http } from '../launcher/Http';
import type { LoginData } from '../launcher/login/LoginData';
import type { Switch } from '../launcher/Switch';
import type { TaEvent } from '../launcher/TaEvent';
import type { TOTA } from '../launcher/TaUtil';
import type { WindowMgr } from '../launcher/view/WindowMgr';
import type { LoadingEntity } from '../enter/LoadingEntity';
import type { LoadingEntityBox } from '../enter/LoadingEntityBox';
import type { AssetType, ComponentClass } from '../engine';
import type { BagRef } from '../items/BagRef';
import type { ChargeHelper } from '../commerce/ChargeHelper';
import type { ADHelper } from '../commerce/recharge/ADHelper';
import type { HeroHelper } from '../heroes/HeroHelper';
import type * as AssetHelper from '../items/AssetHelper';
import type { EmbattleHelper } from '../lineup/EmbattleHelper';
import type { ActivityOpen } from '../navigation/ActivityOpen';
import type { GameRedModel } from '../navigation/GameRedModel';
import type { SystemOpen } from '../navigation/SystemOpen';
import type { SysIdViewTree } from '../navigation/SysIdViewTree';
import type { ModelHeroPower } from '../heroes/ModelHeroPower';
import type { ModelMLine } from '../campaign/ModelMLine';
import type { CompLoader } from '../ui/composite/CompLoader';
import type { AudioMgr } from '../ui/sound/AudioMgr';
import type { SceneMgr } from './ecs/SceneMgr';
import type { Tick } from './ecs/Tick';
import type { GameMgr } from './hub/GameMgr';
import type { Global } from './hub/Global';
import type { Launch } from '../enter/Launch';
import type { LoadEntity } from '../enter/LoadEntity';
import type { GuideBtnLog } from './hub/GuideBtnLog';
import type { LoadMgr } from './loader/LoadMgr';
import type * as LoadUser from './loader/LoadUser';

/** Whoever loads assets to keep them: a screen, or a component that loads for itself. */
export interface LoadOwner {
  /** What it holds or wants; `held` is set once its load has ended. */
  resInfoArr?: { readonly path: string; readonly type: AssetType; held?: boolean }[];
  /** What is on its way, by load key. */
  resLoadingMap?: Map<string, Promise<unknown>>;
  /** False while it may load. */
  loadInterruptSign?: boolean;
}

/** A manager of which there is one, with what is asked of it here. */
interface One<T> {
  readonly inst: T;
}

/**
 * What stands above those who need it: they ask for it here while the game runs, since an import would close a circle.
 * What stands below is imported. Each has its own name: `managers.SceneMgr.inst.activeEnv`. The start of the game fills
 * the record; tests give just what is named here.
 */
export interface Managers {
  // Launcher
  Agent: Pick<typeof Agent, 'getSwitch' | 'vibrateShort' | 'xMsgSecCheck'>;
  GameCFG: Pick<typeof GameCFG, 'getRoleNamefilterUrl'>;
  Http: Pick<typeof Http, 'post'>;
  MainMgr: { getInstance(): { readonly loginData: Pick<LoginData, 'playerId' | 'isShenhe'> } };
  Switch: Pick<
    typeof Switch,
    | 'isReCharge'
    | 'btnVibrateSw'
    | 'occlusion'
    | 'screenShot'
    | 'dynamicAtlas'
    | 'isOpenEntityAnim'
    | 'isCloseEntityAnim'
  >;
  TaEvent: Pick<typeof TaEvent, 'play_method_online'>;
  TOTA: typeof TOTA;
  WindowMgr: Pick<typeof WindowMgr, 'viewPortWidth' | 'viewPortHeight'>;

  // Framework
  GameMgr: One<Pick<GameMgr, 'bindIder' | 'bindTarget' | 'sendMsgToServer'>>;
  Global: Pick<typeof Global, 'showTip'>;
  Launch: Pick<typeof Launch, 'restart' | 'restartByUser'>;
  LoadEntity: Pick<typeof LoadEntity, 'isLoadedFirstRes'>;
  LoadMgr: One<Pick<LoadMgr, 'load' | 'get'>>;
  LoadUser: Pick<
    typeof LoadUser,
    | 'ADD_ASSET_TO_USER'
    | 'IS_LOADUSER_INTERRUPT'
    | 'LOAD_TO_USER'
    | 'LOADSYNCUSER'
    | 'LOADUSER'
    | 'UNLOADUSER'
  >;
  SceneMgr: One<Pick<SceneMgr, 'activeEnv' | 'activeSceneCtorName'>>;
  Tick: Pick<typeof Tick, 'scheduleOnce'>;

  /** Shown while a screen loads; the parameter is the kind of loading. */
  LoadingEntityBox: typeof LoadingEntityBox;
  /** The base of loading screens, which never get one themselves. */
  LoadingEntity: typeof LoadingEntity;

  // Features
  ActivityOpen: Pick<typeof ActivityOpen, 'checkActOpen'>;
  ADHelper: typeof ADHelper;
  AssetHelper: Pick<typeof AssetHelper, 'genAssetInfoAry' | 'genAssetInfoAryByAssetItem'>;
  AudioMgr: Pick<typeof AudioMgr, 'playSound' | 'playEx'>;
  /** The merged table of all items. */
  BagRef?: One<Pick<BagRef, 'reset'>>;
  /** Of the battle simulator: where a developer keeps the sources of the configuration. */
  configRootPath?: string;
  GameModel: One<{
    readonly MHeroPower: Pick<ModelHeroPower, 'getPower'>;
    readonly MMLine: Pick<ModelMLine, 'getPassIdTitle'>;
  }>;
  GameRedModel: One<Pick<GameRedModel, 'dispatch'>>;
  GuideBtnLog: Pick<typeof GuideBtnLog, 'log'>;
  ChargeHelper: Pick<typeof ChargeHelper, 'getChargeInfoById'>;
  CompLoader: typeof CompLoader;
  EmbattleHelper: One<Pick<EmbattleHelper, 'isInEditConfig' | 'showHeroUpDialog'>>;
  HeroHelper: One<Pick<HeroHelper, 'checkMaxHeroCeil' | 'getMaxHeroCost' | 'getMaxHeroNum'>>;
  /** Fits the canvas to the display. */
  ScreenAdapter?: ComponentClass;
  SystemOpen: Pick<typeof SystemOpen, 'checkSysOpen'>;
  ViewTreeMgr: One<{ readonly sysIdTree: Pick<SysIdViewTree, 'getSysIdParents' | 'getChildSysIds'> }>;
}

export const managers = lateRecord<Managers>('managers', ['BagRef', 'ScreenAdapter']);
