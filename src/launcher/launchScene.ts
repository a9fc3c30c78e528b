import { AudioSource, Scene, SceneNode } from '../engine';
import { Agent } from './agent/Agent';
import { App } from './App';
import { MainMgr } from './login/MainMgr';
import './components';
import { parts } from './parts';
import type { LoginData } from './login/LoginData';
import { LoadMgr } from './view/LoadMgr';

declare module './parts' {
  interface LaunchParts {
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
  }
}

/** One audio source each for music, taps and ambient sound */
const AUDIO_SOURCES = 3;

/** The scene with which every run starts. It has one node, which stays when scenes change. */
export function launchScene(): Scene {
  Object.assign(parts, { App, Agent, LoadMgr, MainMgr });
  const scene = new Scene('launch');
  const kept = new SceneNode('persist');
  for (let i = 0; i < AUDIO_SOURCES; i++) kept.addComponent(AudioSource);
  kept.addComponent(App).persistNode = kept;
  scene.addChild(kept);
  return scene;
}
