import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelEmbattle')
export class ModelEmbattle extends BaseModel {
  /** The heroes who attack for a system, by their own ids. */
  getAtkTeam(_sysId: number): number[] {
    return [];
  }
}
