import { regClassNameSign } from '../../framework/ecs/classSigns';
import { System } from '../../framework/ecs/System';

/** The base of systems that do what components on a screen's root say. */
@regClassNameSign('OptSystem')
export abstract class OptSystem extends System {}
