import { SceneMgr } from '../framework/ecs/SceneMgr';
import { GameMgr } from '../framework/hub/GameMgr';
import { Global } from '../framework/hub/Global';
import { GuideTreeBuilder } from '../features/guide/GuideTreeBuilder';
import { GameModel } from '../models/GameModel';
import { ViewTreeMgr } from '../navigation/ViewTreeMgr';
import { DynamicSnapshot } from '../ui/systems/DynamicSnapshot';
import { Launch } from './Launch';

const page = globalThis as Record<string, unknown>;

/** Page globals through which the native shell, platforms and developers reach the running game. */
export class RegWindow {
  static run(): void {
    Object.assign(page, {
      Global,
      GameMgr: GameMgr.inst,
      GameModel: GameModel.inst,
      Pack: DynamicSnapshot,
      SceneMgr: SceneMgr.inst,
      GuideTreeBuilder,
      ViewTreeMgr: ViewTreeMgr.inst,
      NativeRestartGame: Launch.restartByUser,
    });
  }

  /** Removes the globals, so that a game that has ended does not stay in memory. */
  static clear(): void {
    for (const name of ['GameMgr', 'GameModel', 'SceneMgr', 'ViewTreeMgr']) delete page[name];
  }
}
