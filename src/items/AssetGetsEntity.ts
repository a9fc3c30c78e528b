import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';

/** An empty screen, kept for what the player has received. */
@regClassNameSign('AssetGetsEntity')
export class AssetGetsEntity extends Entity {
  override prefabPath = '';
}
