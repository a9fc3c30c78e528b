import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelHeroPower')
export class ModelHeroPower extends BaseModel {
  getPower(_eid: number): number {
    return 0;
  }
}
