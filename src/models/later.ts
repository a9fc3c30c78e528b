import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from './BaseModel';

/*
 * The models of features that are still to come: each with the little that others ask of it, and the records that the
 * server keeps in step. A feature deletes its class here and names its own in `allModels.ts`.
 */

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
