import './allModels';
import { ChargeHelper } from '../features/commerce/ChargeHelper';
import { ADHelper } from '../features/commerce/recharge/ADHelper';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { Tick } from '../framework/ecs/Tick';
import { GameMgr } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { GuideBtnLog } from '../framework/hub/GuideBtnLog';
import { LoadMgr } from '../framework/loader/LoadMgr';
import * as LoadUser from '../framework/loader/LoadUser';
import { type Managers, managers } from '../framework/managers';
import { MLineHelper } from '../features/campaign/MLineHelper';
import { FundHelper } from '../features/commerce/funds/FundHelper';
import type { ModelMLine } from '../features/campaign/ModelMLine';
import type { ModelGuide } from '../features/guide/ModelGuide';
import type { ModelHeroPower } from '../features/heroes/ModelHeroPower';
import type { ModelGlobal } from '../features/player/ModelGlobal';
import type { ModelRole } from '../features/player/ModelRole';
import type { ComponentClass } from '../engine';
import { BagRef } from '../items/BagRef';
import type { ModelBag } from '../items/ModelBag';
import type { LoginData } from '../launcher/login/LoginData';
import type { SysIdViewTree } from '../navigation/SysIdViewTree';
import { HeroHelper } from '../features/heroes/HeroHelper';
import * as AssetHelper from '../items/AssetHelper';
import { Agent } from '../launcher/agent/Agent';
import { GameCFG } from '../launcher/GameCFG';
import { Http } from '../launcher/Http';
import { MainMgr } from '../launcher/login/MainMgr';
import { parts } from '../launcher/parts';
import { Switch } from '../launcher/Switch';
import { TaEvent } from '../launcher/TaEvent';
import { TOTA } from '../launcher/TaUtil';
import { WindowMgr } from '../launcher/view/WindowMgr';
import { EmbattleHelper } from '../features/lineup/EmbattleHelper';
import { GameModel } from '../models/GameModel';
import { ActivityOpen } from '../navigation/ActivityOpen';
import { GameRedModel } from '../navigation/GameRedModel';
import { SystemOpen } from '../navigation/SystemOpen';
import { ViewTreeMgr } from '../navigation/ViewTreeMgr';
import { CompLoader } from '../ui/composite/CompLoader';
import { AudioMgr } from '../ui/sound/AudioMgr';
import { ScreenAdapter } from '../ui/systems/ScreenAdapter';
import { Launch } from './Launch';
import { LoadEntity } from './LoadEntity';
import { LoadingEntity } from './LoadingEntity';
import { LoadingEntityBox } from './LoadingEntityBox';

/** A class with a single instance, reduced to the members that are needed here */
interface One<T> {
  readonly inst: T;
}

declare module '../framework/managers' {
  interface Managers {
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
    GameMgr: One<Pick<GameMgr, 'bindIder' | 'bindTarget' | 'sendMsgToServer' | 'wsClient'>>;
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

    /** Shown while a screen loads; the parameter determines how it looks. */
    LoadingEntityBox: typeof LoadingEntityBox;
    /** The base class of loading screens, which never show a loading screen for themselves */
    LoadingEntity: typeof LoadingEntity;

    // Features
    ActivityOpen: Pick<typeof ActivityOpen, 'checkActOpen'>;
    ADHelper: typeof ADHelper;
    AssetHelper: Pick<typeof AssetHelper, 'genAssetInfoAry' | 'genAssetInfoAryByAssetItem'>;
    AudioMgr: Pick<typeof AudioMgr, 'playSound' | 'playEx'>;
    /** The merged table of all items. */
    BagRef?: One<Pick<BagRef, 'reset'>>;
    /** Battle simulator: the folder in which developers keep the sources of the configuration */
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
    FundHelper: Pick<
      typeof FundHelper,
      'onBeastEndGuide' | 'onllPagodaEndGuide' | 'onMLineEndGuide' | 'onRoleLvGuide'
    >;
    HeroHelper: One<Pick<HeroHelper, 'checkMaxHeroCeil' | 'getMaxHeroCost' | 'getMaxHeroNum'>>;
    MLineHelper: Pick<typeof MLineHelper, 'getHandUpRewards' | 'getMLineDuelParmas'>;
    /** Fits the canvas to the display. */
    ScreenAdapter?: ComponentClass;
    SystemOpen: Pick<typeof SystemOpen, 'checkSysOpen'>;
    ViewTreeMgr: One<{ readonly sysIdTree: Pick<SysIdViewTree, 'getSysIdParents' | 'getChildSysIds'> }>;
  }
}

declare module '../launcher/parts' {
  interface LaunchParts {
    /** Available once the game is running */
    GameModel: {
      readonly inst: {
        readonly MRole: Pick<ModelRole, 'createTime' | 'level' | 'playerId' | 'power' | 'username' | 'vip'>;
        readonly MMBag: Pick<ModelBag, 'diamond'>;
        readonly MGuide: Pick<ModelGuide, 'finish'>;
        readonly MGlobal: Pick<ModelGlobal, 'getServerTime'>;
      };
    };
    Launch?: Pick<typeof Launch, 'restart'>;
  }
}

/** Fills `managers` and `parts` with the real classes, which lower layers cannot import. */
export function fillManagers(): void {
  const real: Managers = {
    ActivityOpen,
    ADHelper,
    Agent,
    AssetHelper,
    AudioMgr,
    BagRef,
    ChargeHelper,
    CompLoader,
    EmbattleHelper,
    FundHelper,
    GameCFG,
    GameMgr,
    GameModel,
    GameRedModel,
    Global,
    GuideBtnLog,
    HeroHelper,
    Http,
    Launch,
    LoadEntity,
    LoadingEntity,
    LoadingEntityBox,
    LoadMgr,
    LoadUser,
    MainMgr,
    MLineHelper,
    SceneMgr,
    ScreenAdapter,
    Switch,
    SystemOpen,
    TaEvent,
    Tick,
    TOTA,
    ViewTreeMgr,
    WindowMgr,
  };
  Object.assign(managers, real);
  parts.GameModel = GameModel;
}
