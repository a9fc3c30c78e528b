/*
 * Reports this recharge offer as closed, whatever the player's state.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelNewFirstRechange')
export class ModelNewFirstRechange extends BaseModel {
  IsOpen(): boolean {
    return false;
  }
}
