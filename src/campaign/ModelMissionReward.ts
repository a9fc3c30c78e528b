import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelMissionReward')
export class ModelMissionReward extends BaseModel {
  /** Whether there is one to send heroes on. */
  getHasTask(): boolean {
    return false;
  }
}
