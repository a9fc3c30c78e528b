import { LOG } from '../../base/LOG';
import { Sealed } from './Sealed';

export interface SingleInstance {
  onDestroyInstance(): void;
  destorySelf(): void;
}

/** Knows every singleton that was made, so that a restart ends them together. */
@Sealed
export class SingletonMgr {
  private static readonly _singleMap = new Set<SingleInstance>();

  static registSingle(instance: SingleInstance): void {
    SingletonMgr._singleMap.add(instance);
  }

  /** Cleans up all singletons before forgetting any of them, because they may use each other until then. */
  static destoryAllSingle(): void {
    // This loop also reaches singletons that are created during a clean-up.
    for (const instance of SingletonMgr._singleMap) cleanUp(instance);
    for (const instance of SingletonMgr._singleMap) instance.destorySelf();
    SingletonMgr._singleMap.clear();
  }

  static destorySingle(instance: SingleInstance): void {
    instance.onDestroyInstance();
    instance.destorySelf();
    SingletonMgr._singleMap.delete(instance);
  }
}

/** An error in one clean-up must not keep the other singletons alive into the next run. */
function cleanUp(instance: SingleInstance): void {
  try {
    instance.onDestroyInstance();
  } catch (error) {
    LOG.E('SingletonMgr', error);
  }
}
