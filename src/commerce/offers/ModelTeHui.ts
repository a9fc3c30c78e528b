/*
 * Asks the server for the Tehui information and hands the request back to the caller.
 */
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PSC } from '../../base/PSC';
import { BaseModel } from '../../models/BaseModel';
import { ask } from '../../models/ask';

@regClassNameSign('ModelTeHui')
export class ModelTeHui extends BaseModel {
  requestTehuiInfo() {
    return ask(PSC.TehuiInfo);
  }
}
