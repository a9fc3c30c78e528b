/*
 * Asks the server for the finger information, but only while that system is open to the player.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { PSC } from '../base/PSC';
import { SysDefine } from '../base/SysDefine';
import { BaseModel } from '../models/BaseModel';
import { ask, isOpen } from '../models/ask';

@regClassNameSign('ModelFinger')
export class ModelFinger extends BaseModel {
  sendInfo(): void {
    // Nobody waits for the reply here.
    if (isOpen(SysDefine.S33)) void ask(PSC.FingerInfo);
  }
}
