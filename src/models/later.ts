import { regClassNameSign } from '../framework/ecs/classSigns';
import { LOG } from '../base/LOG';
import { MainMgr } from '../launcher/login/MainMgr';
import type { Asset } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { managers } from '../framework/managers';
import { Ref } from '../base/Ref';
import type { Rec } from '../net/schema/fields';
import { BaseModel } from './BaseModel';

/*
 * The models of features that are still to come: each with the little that others ask of it, and the records that the
 * server keeps in step. A feature deletes its class here and names its own in `allModels.ts`.
 */

// ---------------------------------------------------------------- Guild war

export enum eStateTao {
  close = 0,
  ready = 1,
  start = 2,
  /** Before the first war. */
  oneReady = 3,
  notOpen = 4,
  end = 5,
}

@regClassNameSign('ModelTaoFight')
export class ModelTaoFight extends BaseModel {
  /** The guild's hall shows the way to the war. */
  static readonly IS_NEED: boolean = false;

  /** What the last attack has brought. */
  atkAdds: Rec<'AssetItem'>[] = [];

  getState(): eStateTao {
    return eStateTao.notOpen;
  }

  /** Seconds until the war begins, and until it ends. */
  getLeaveReadyTime(): number {
    return 0;
  }
  getLeaveEndTime(): number {
    return 0;
  }

  isSystemOpen(): boolean {
    return false;
  }

  getHp(): number {
    return 0;
  }

  checkTjNumAfterToShowBuy(_type: number, _id: number): void {}
}

// ---------------------------------------------------------------- God war

@regClassNameSign('ModelGodWar')
export class ModelGodWar extends BaseModel {
  isOpen(): boolean {
    return false;
  }

  /** 1 while a round is fought. */
  isdueling = 0;
  stageType = 0;
  /** When the stage ends, in seconds; 0 without one. */
  nowEndtime = 0;

  /** Asks for what the client does not know yet. */
  initData(): void {}

  selfInMap(): boolean {
    return false;
  }

  getNextFightRank(): number {
    return 0;
  }
}

@regClassNameSign('ModelGodWarCross')
export class ModelGodWarCross extends BaseModel {
  isdueling = 0;
  stageType = 0;
  nowEndtime = 0;

  initData(): void {}

  isOpen(): boolean {
    return false;
  }

  getNextFightRank(): number {
    return 0;
  }
}

@regClassNameSign('ModelPraise')
export class ModelPraise extends BaseModel {
  /** There is nothing to ask for. */
  sendInfo(): void {}
}

// ---------------------------------------------------------------- Mini-games

@regClassNameSign('ModelChickenRun')
export class ModelChickenRun extends BaseModel {
  /** Asks about the activities that are open. */
  sendOpenedInfo(): void {}
}

@regClassNameSign('ModelMiniGame')
export class ModelMiniGame extends BaseModel {
  isHasMiniGame(): boolean {
    return false;
  }

  getMiniGameType(): number {
    return MainMgr.getInstance().loginData.getMiniGameType();
  }

  isPlayed(_type: number): boolean {
    return false;
  }

  runMiniGame(type: number): void {
    LOG.E(`run miniGame error ${type}`);
  }

  /** A level of it was won. */
  sendMiniGameDown(_type: number, _level: number): void {}
}

@regClassNameSign('ModelMiniSheep')
export class ModelMiniSheep extends BaseModel {
  curIndex = 0;

  next(): void {
    this.curIndex++;
  }

  /** The level of tiles that a new player is at. */
  getCurSheepId(): number {
    const levels = RefDataMgr.inst.getRefDic(Ref.CarnieParm)?.get(5)?.config as number[] | undefined;
    return levels?.[this.curIndex % levels.length] ?? 1;
  }

  /** What a victory is said to bring. */
  getRewardsStr(): string {
    const rewards = RefDataMgr.inst.getRefDic(Ref.CarnieParm)?.get(6)?.config as Asset[] | undefined;
    const infos = managers.AssetHelper.genAssetInfoAry(rewards);
    return infos.map(({ name, num }) => `${name}:${num} `).join('');
  }
}
