/*
 * A model without state of its own that reports its feature as closed.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelSevenDay')
export class ModelSevenDay extends BaseModel {
  isOpen(): boolean {
    return false;
  }
}
