import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelYearGoods')
export class ModelYearGoods extends BaseModel {
  isOpenLoginBook(): boolean {
    return false;
  }
}
