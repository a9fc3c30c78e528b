import { Entity } from '../framework/ecs/Entity';

/** The base of loading screens, which never get one themselves. */
export abstract class LoadingEntity extends Entity {
  /** Each of those that load at the same time has its own. */
  override isUnique = false;
}
