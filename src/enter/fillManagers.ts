import '../allModels';
import { ChargeHelper } from '../commerce/ChargeHelper';
import { ADHelper } from '../commerce/recharge/ADHelper';
import { SceneMgr } from '../framework/ecs/SceneMgr';
import { Tick } from '../framework/ecs/Tick';
import { GameMgr } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { GuideBtnLog } from '../framework/hub/GuideBtnLog';
import { LoadMgr } from '../framework/loader/LoadMgr';
import * as LoadUser from '../framework/loader/LoadUser';
import { type Managers, managers } from '../framework/managers';
import { HeroHelper } from '../heroes/HeroHelper';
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
import { EmbattleHelper } from '../lineup/EmbattleHelper';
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

/** Gives base classes and helpers, and the launch's reports, the real managers. */
export function fillManagers(): void {
  const real: Managers = {
    ActivityOpen,
    ADHelper,
    Agent,
    AssetHelper,
    AudioMgr,
    ChargeHelper,
    CompLoader,
    EmbattleHelper,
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
