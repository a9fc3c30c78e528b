import { Entity } from '../framework/ecs/Entity';

/** The base class of loading screens, which never show a loading screen for themselves */
export abstract class LoadingEntity extends Entity {
  /** Several screens can load at the same time, each with its own loading screen. */
  override isUnique = false;
}
