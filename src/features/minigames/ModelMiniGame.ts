import { MiniGameType } from '../../base/Define';
import { LOG } from '../../base/LOG';
import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { Mathch2MonRow, MiniGame2Row } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { GameMgr } from '../../framework/hub/GameMgr';
import { GuideListenerSystem } from '../guide/GuideListenerSystem';
import { MainMgr } from '../../launcher/login/MainMgr';
import { Switch } from '../../launcher/Switch';
import { BaseModel } from '../../models/BaseModel';
import { FIRST_TOWER } from './rules/tower';
import { eSheepType } from './tiles/ModelSheep';

const GAMES: Readonly<Record<number, () => unknown>> = {
  [MiniGameType.clear]: () =>
    GameMgr.inst.sendMsgToCreater(SysDefine.SheepMainEntityView, eSheepType.GuideSheep),
  [MiniGameType.tower]: () =>
    GameMgr.inst.sendMsgToCreater(SysDefine.MathchTowerMainEntity, undefined, 'ST_Canvas', 'ST_Top'),
};

/** The small game that new players get before the main game, on servers that offer one. */
@regClassNameSign('ModelMiniGame')
export class ModelMiniGame extends BaseModel {
  private _isPlay = false;
  /** Levels of the tower won since the login. */
  private readonly _passIds: number[] = [];

  /** The game that the server offers; 0 for none. */
  getMiniGameType(): number {
    return MainMgr.getInstance().loginData.getMiniGameType();
  }

  isHasMiniGame(): boolean {
    return Switch.GUI && GAMES[this.getMiniGameType()] !== undefined;
  }

  runMiniGame(type: number): void {
    const run = GAMES[type];
    if (!run) return LOG.E(`run miniGame error ${type}`);
    this._isPlay = true;
    void run();
  }

  /** Whether any small game was started since the login; the type does not matter. */
  isPlayed(_type: number): boolean {
    return this._isPlay;
  }

  /** Switches the tutorial's events on again. */
  closeMiniGame(): void {
    SceneMgr.inst.activeEnv?.systemMgr.addSystem(GuideListenerSystem);
  }

  // The progress in small games is not saved.

  async sendMiniGameInfo(): Promise<void> {}
  /** Reports a won level. For the tower, the server pays the reward that the result shows. */
  async sendMiniGameDown(type: number, level: number): Promise<void> {
    if (type === MiniGameType.tower) await GameMgr.inst.sendMsgToServer(PSC.MiniGameDown, { type, level });
  }

  // ---------------------------------------------------------------- the tower

  updatePassId(level: number): void {
    this._passIds.push(level);
  }

  /** The next level of the tower. */
  getPassId(): number {
    return Math.max(FIRST_TOWER - 1, ...this._passIds) + 1;
  }

  getRawMathch2(): ReadonlyMap<number, MiniGame2Row> {
    return RefDataMgr.inst.getRefDic(Ref.miniGame2, 'id') ?? new Map();
  }

  getRawMathch2Mon(): ReadonlyMap<number, Mathch2MonRow> {
    return RefDataMgr.inst.getRefDic(Ref.mathch2Mon, 'Id') ?? new Map();
  }
}
