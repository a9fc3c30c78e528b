import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelHeroReplace')
export class ModelHeroReplace extends BaseModel {
  isOpen(): boolean {
    return false;
  }
}
