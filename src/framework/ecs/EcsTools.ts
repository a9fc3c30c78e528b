/** All functions of the framework that work on entities, in one module. */
export { ECS_ERROR, ECS_LOG, ECS_WARN } from './ecsLog';
export { APPLY_SETTING_TO_ENTITY, ENTITY_SETTING_CHANGE } from './entitySettings';
export {
  ASYNC_WALK_FROM_DEEP_ENTITY,
  BUBBLE_ENTITY,
  GET_UP_ENTITY,
  REMOVE_ENTITY_ALL_UPPER,
  SINK_ENTITY,
  WALK_ENTITY,
  WALK_FROM_DEEP_ENTITY,
} from './entityWalks';
export { IS_ENTITY_NULL_OR_DESTROY } from './isGone';
export { ADD_TO_SYSNODE, ENTITY_HAS_SYSNODE, GET_FROM_SYSNODE } from './sysNode';

/** Priority of the camera that draws all screens. */
export const UI_CAMERA_PRIORITY = 2 ** 30;
