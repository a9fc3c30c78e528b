/*
 * Reports this recharge offer as closed, whatever the player's state.
 */
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BaseModel } from '../../models/BaseModel';

@regClassNameSign('ModelEveryRecharge')
export class ModelEveryRecharge extends BaseModel {
  IsOpenEveryRecharge(): boolean {
    return false;
  }
}
