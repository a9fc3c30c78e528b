import { regClassNameSign } from '../../framework/ecs/classSigns';
import { System } from '../../framework/ecs/System';

/** The base of systems that carry out what components on a screen's root define. */
@regClassNameSign('OptSystem')
export abstract class OptSystem extends System {}
