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

  /** All clean up before the first is forgotten: until then each may use the others. */
  static destoryAllSingle(): void {
    // Those that a clean-up makes are visited too.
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

/** One that fails must not keep the others alive into the next run. */
function cleanUp(instance: SingleInstance): void {
  try {
    instance.onDestroyInstance();
  } catch (error) {
    LOG.E('SingletonMgr', error);
  }
}
