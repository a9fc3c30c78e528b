import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelEmbattle')
export class ModelEmbattle extends BaseModel {}
