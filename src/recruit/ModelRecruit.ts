import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelRecruit')
export class ModelRecruit extends BaseModel {
  /** How often the player has drawn with a country's blessing. */
  getBlessUseTime(): number {
    return 0;
  }

  /** Looks again at the dots of free and paid draws. */
  updateRed(): void {}

  updateBlessRed(): void {}
}
