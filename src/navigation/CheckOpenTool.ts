import type { ATYPE } from '../base/ATYPE';
import { GuideEvent, GuideEventId } from '../framework/hub/GuideEvent';
import { managers } from '../framework/managers';
import { GameModel } from '../models/GameModel';
import { GameRedModel } from './GameRedModel';

/** Runs the handlers in all models that wait for systems and activities to open or close. */
export class CheckOpenTool {
  static async checkSysOpen(): Promise<void> {
    await Promise.all([GameModel.inst.checkAllOpen(), GameRedModel.inst.checkAllOpen()]);
    GameModel.inst.MAct.tellReached();
    GuideEvent.inst.emit(GuideEventId.SysOpen);
  }

  static async OnPlayerLvChange(): Promise<void> {
    await CheckOpenTool.checkSysOpen();
    const { MMBag, MRecruit } = GameModel.inst;
    MMBag.triggerLvBox();
    GuideEvent.inst.emit(GuideEventId.PlayerLv);
    managers.FundHelper.onRoleLvGuide();
    MRecruit.updateRed();
    MRecruit.updateBlessRed();
  }

  static async OnMLinePassIdChange(): Promise<void> {
    await CheckOpenTool.checkSysOpen();
    GuideEvent.inst.emit(GuideEventId.MLinePassId);
  }

  static OnPlayerVIPChange(): Promise<void> {
    return CheckOpenTool.checkSysOpen();
  }

  static async checkSingleSysOpen(sysId: number): Promise<void> {
    await Promise.all([
      GameModel.inst.checkSingleSysOpen(sysId),
      GameRedModel.inst.checkSingleSysOpen(sysId),
    ]);
    GuideEvent.inst.emit(GuideEventId.SysOpen);
  }

  static checkSingleSysClose(sysId: number): void {
    GameRedModel.inst.checkSingleSysClose(sysId);
    GameModel.inst.checkSingleSysClose(sysId);
  }

  static checkSingleActOpen(type: ATYPE, aid: number): void {
    GameModel.inst.checkSingleActOpen(type, aid);
    GameRedModel.inst.checkSingleActOpen(type, aid);
    GuideEvent.inst.emit(GuideEventId.SysOpen);
  }

  static checkActsOpen(type: ATYPE, aids: readonly number[]): void {
    GameModel.inst.checkActsOpen(type, aids);
    GameRedModel.inst.checkActsOpen(type, aids);
    GuideEvent.inst.emit(GuideEventId.SysOpen);
  }

  static checkSingleActClose(type: ATYPE, aid: number): void {
    GameRedModel.inst.checkSingleActClose(type, aid);
    GameModel.inst.checkSingleActClose(type, aid);
  }
}
