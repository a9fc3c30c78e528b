import type { Launch } from '../enter/Launch';
import type { ModelBag } from '../items/ModelBag';
import type { ModelGlobal } from '../player/ModelGlobal';
import type { ModelGuide } from '../guide/ModelGuide';
import type { ModelRole } from '../player/ModelRole';
import type { Agent } from './agent/Agent';
import type { App } from './App';
import { lateRecord } from './lateRecord';
import type { LoginData } from './login/LoginData';
import type { LoadMgr } from './view/LoadMgr';

/**
 * What configuration, reports and connection use of the rest of the client, each under its own name. The start of
 * the client fills the record, since these files are loaded by the very classes that they call; tests give just what
 * is named here.
 */
export interface LaunchParts {
  App: Pick<typeof App, 'CODE'>;
  Agent: Pick<typeof Agent, 'getSwitch' | 'setFrameRate' | 'submit'>;
  /** The launch's own loader. */
  LoadMgr: { getInstance(): Pick<LoadMgr, 'onLoadAsset'> };
  MainMgr: {
    getInstance(): {
      readonly loginData: Pick<
        LoginData,
        'getSelectSID' | 'getServerBySID' | 'newPlayer' | 'playerId' | 'setServerListInfo'
      >;
    };
  };
  /** There once the game runs. */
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

export const parts = lateRecord<LaunchParts>('parts', ['Launch']);
