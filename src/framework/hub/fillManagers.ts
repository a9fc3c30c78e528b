import { Agent } from '../../launcher/agent/Agent';
import { LoadingEntity } from '../../enter/LoadingEntity';
import { LoadingEntityBox } from '../../enter/LoadingEntityBox';
import { GameCFG } from '../../launcher/GameCFG';
import { Http } from '../../launcher/Http';
import { MainMgr } from '../../launcher/login/MainMgr';
import { parts } from '../../launcher/parts';
import { Switch } from '../../launcher/Switch';
import { TaEvent } from '../../launcher/TaEvent';
import { TOTA } from '../../launcher/TaUtil';
import { WindowMgr } from '../../launcher/view/WindowMgr';
import { GameModel } from '../../models/GameModel';
import { CompLoader } from '../../ui/composite/CompLoader';
import { AudioMgr } from '../../ui/sound/AudioMgr';
import { ScreenAdapter } from '../../ui/systems/ScreenAdapter';
import { SceneMgr } from '../ecs/SceneMgr';
import { Tick } from '../ecs/Tick';
import { LoadMgr } from '../loader/LoadMgr';
import * as LoadUser from '../loader/LoadUser';
import { type Managers, managers } from '../managers';
import { GameMgr } from './GameMgr';
import { Global } from './Global';
import { ActivityOpen } from '../../navigation/ActivityOpen';
import { GuideBtnLog } from './neighbours';
import { SystemOpen } from '../../navigation/SystemOpen';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';

/** Gives base classes and helpers, and the launch's reports, the real managers. */
export function fillManagers(): void {
  const real: Managers = {
    ActivityOpen,
    Agent,
    AudioMgr,
    CompLoader,
    GameCFG,
    GameMgr,
    GameModel,
    Global,
    GuideBtnLog,
    Http,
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
