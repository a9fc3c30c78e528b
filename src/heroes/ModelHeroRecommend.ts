import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelHeroRecommend')
export class ModelHeroRecommend extends BaseModel {}
