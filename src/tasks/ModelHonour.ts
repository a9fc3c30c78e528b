/*
 * Answers questions about which systems are open with a fixed no: nothing here reads a level, a
 * configuration or a server record.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelHonour')
export class ModelHonour extends BaseModel {
  isOpenHonourSys(): boolean {
    return false;
  }

  isOpenDiligenceSys(): boolean {
    return false;
  }

  isOpenCompSys(): boolean {
    return false;
  }

  isOpenMazeSys(): boolean {
    return false;
  }

  isOpenSys(): boolean {
    return false;
  }
}
