import { GameModel } from '../../models/GameModel';
import { DynamicSnapshot } from '../../ui/systems/DynamicSnapshot';
import { SceneMgr } from '../ecs/SceneMgr';
import { GameMgr } from './GameMgr';
import { Global } from './Global';
import { Launch } from './Launch';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';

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
      ViewTreeMgr: ViewTreeMgr.inst,
      NativeRestartGame: Launch.restartByUser,
    });
  }

  /** A game that has ended must not be kept. */
  static clear(): void {
    for (const name of ['GameMgr', 'GameModel', 'SceneMgr', 'ViewTreeMgr']) delete page[name];
  }
}
