import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelAltar')
export class ModelAltar extends BaseModel {
  isAltar(_eid: number): boolean {
    return false;
  }
}
