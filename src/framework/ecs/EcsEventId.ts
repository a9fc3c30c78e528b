import type { SceneNode } from '../../engine';
import type { Entity } from './Entity';
import type { WaitTask } from './WaitTasks';

/* The events of the framework and their arguments. Event names are strings; these types check their spelling. */

export interface GlobelEvents {
  [name: string]: unknown[];
}

export interface SceneEvents {
  /** Adds a node without a parent to the scene. */
  AddNodeToScene: [node: SceneNode];
}

export interface EnvEvents {
  OnEntityLoadBefore: [entity: Entity];
  OnEntityShowBefore: [entity: Entity];
  OnEntityInit: [entity: Entity];
  OnEntityDestroyBefore: [entity: Entity];
  OnEntityDestroy: [entity: Entity];
  /** The entity's own `setActive` was called. */
  OnEntityAciveChange: [entity: Entity, active: boolean];
  /** Runs the hooks that fit the entity's state. */
  EasyWeakSetEntityActive: [entity: Entity];
  /** Shows or hides the entity because of its parents or of what covers it. Does not change `activeSelf`. */
  WeakSetEntityActive: [entity: Entity, active: boolean];
  WeakSetEntityAndChildrenActive: [entity: Entity, active: boolean];
  /** The entity is shown only when the task has ended. */
  AddEntityWaitTask: [entity: Entity, key: string, task: WaitTask];
  SetEntityParent: [entity: Entity, parent: Entity, viewParent?: SceneNode | null, keepWorld?: boolean];
  DisposeEntity: [entity: Entity];
  DisposeImmediatelyEntity: [entity: Entity];
}

export interface SysEvents {
  AddEntityOcclusion: [entity: Entity];
  RemoveEntityOcclusion: [entity: Entity];
  SetEntityOcclusionFactor: [entity: Entity, factor: number];
  Schedule: [entity: Entity, callback: () => void, interval?: number, repeat?: number, delay?: number];
  ScheduleOnce: [entity: Entity, callback: () => void, delay?: number];
  UnSchedule: [entity: Entity, callback: () => void];
  UnScheduleAllCallbacks: [entity: Entity];
}
