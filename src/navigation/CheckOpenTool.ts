import { GameRedModel } from './GameRedModel';
import { GameModel } from '../models/GameModel';

/** Runs what waits for systems to open. */
export class CheckOpenTool {
  /** For all systems. */
  static async checkSysOpen(): Promise<void> {
    await Promise.all([GameModel.inst.checkAllOpen(), GameRedModel.inst.checkAllOpen()]);
  }

  static OnPlayerLvChange(): Promise<void> {
    return CheckOpenTool.checkSysOpen();
  }
}
