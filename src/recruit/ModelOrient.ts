import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelOrient')
export class ModelOrient extends BaseModel {}
