import { regClassNameSign } from '../framework/ecs/classSigns';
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
