import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BaseModel } from '../../models/BaseModel';

@regClassNameSign('ModelNewFirstRechange')
export class ModelNewFirstRechange extends BaseModel {
  IsOpen(): boolean {
    return false;
  }

  /** Nobody needs to be shown the first recharge any more. */
  isLostGiftOver(): boolean {
    return true;
  }
}
