import { Entity } from '../framework/ecs/Entity';

/** The base of loading screens, which never get one themselves. */
export abstract class LoadingEntity extends Entity {}
