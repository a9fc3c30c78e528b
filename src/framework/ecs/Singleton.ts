import { type SingleInstance, SingletonMgr } from './SingletonMgr';

export interface SingletonClass<T> {
  new (): SingleInstance;
  /** Created when first used. Never store it in a field: a restart creates a new one. */
  readonly inst: T;
}

/** The base of a class with one instance: `class GameMgr extends Singleton<GameMgr>()`. */
export function Singleton<T>(): SingletonClass<T> {
  let instance: SingleInstance | null = null;

  return class {
    static get inst(): T {
      if (instance === null) {
        // Code that runs in the constructor may not use `inst` yet.
        const made = new this();
        SingletonMgr.registSingle(made);
        instance = made;
      }
      return instance as T;
    }

    destorySelf(): void {
      instance = null;
    }

    /** Override it to clean up. */
    onDestroyInstance(): void {}
  };
}
