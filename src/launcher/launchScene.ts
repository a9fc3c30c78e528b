import { AudioSource, Scene, SceneNode } from '../engine';
import { Agent } from './agent/Agent';
import { App } from './App';
import { MainMgr } from './login/MainMgr';
import './components';
import { parts } from './parts';
import { LoadMgr } from './view/LoadMgr';

/** Music, taps and surroundings. */
const AUDIO_SOURCES = 3;

/** The scene that every run starts with: one node, which stays when scenes change. */
export function launchScene(): Scene {
  Object.assign(parts, { App, Agent, LoadMgr, MainMgr });
  const scene = new Scene('launch');
  const kept = new SceneNode('persist');
  for (let i = 0; i < AUDIO_SOURCES; i++) kept.addComponent(AudioSource);
  kept.addComponent(App).persistNode = kept;
  scene.addChild(kept);
  return scene;
}
