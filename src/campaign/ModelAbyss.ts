import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelAbyss')
export class ModelAbyss extends BaseModel {
  /** The pass that is being fought. */
  battleDesc = '';
}
