import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelActRecruitUp')
export class ModelActRecruitUp extends BaseModel {}
