import type { EnvEvents, GlobelEvents, SceneEvents, SysEvents } from './EcsEventId';
import { EventScope } from './EventScope';
import { Singleton } from './Singleton';

/** A listener. It is called on its target, with the bound arguments first and then the emitted ones. */
type Handler<T, Bound extends unknown[], Posted extends unknown[]> = (
  this: T,
  ...args: [...Bound, ...Posted]
) => unknown;

/**
 * Events between the parts of the framework. `emit…` calls all listeners directly, in their order; their errors reach
 * the caller. Scenes and environments are named by their class signs and only receive events sent to them.
 */
export class EcsEvent extends Singleton<EcsEvent>() {
  private globel = new EventScope();
  private scenes = new Map<string, EventScope>();
  private envs = new Map<string, EventScope>();
  private systems = new Map<string, EventScope>();

  onGlobel<K extends keyof GlobelEvents, T extends object, B extends unknown[] = []>(
    name: K,
    call: Handler<T, B, GlobelEvents[K]>,
    target: T,
    bound?: B,
  ): void {
    this.globel.on(String(name), call, target, bound);
  }

  offIdGlobel(name: keyof GlobelEvents): void {
    this.globel.offId(String(name));
  }

  offTargetGlobel(target: object): void {
    this.globel.offTarget(target);
  }

  emitGlobel<K extends keyof GlobelEvents>(name: K, args?: GlobelEvents[K]): void {
    this.globel.emit(String(name), args);
  }

  onScene<K extends keyof SceneEvents, T extends object, B extends unknown[] = []>(
    scene: string,
    name: K,
    call: Handler<T, B, SceneEvents[K]>,
    target: T,
    bound?: B,
  ): void {
    scopeOf(this.scenes, scene).on(name, call, target, bound);
  }

  offIdScene(scene: string, name: keyof SceneEvents): void {
    this.scenes.get(scene)?.offId(name);
  }

  offTargetScene(scene: string, target: object): void {
    this.scenes.get(scene)?.offTarget(target);
  }

  emitScene<K extends keyof SceneEvents>(scene: string, name: K, args?: SceneEvents[K]): void {
    this.scenes.get(scene)?.emit(name, args);
  }

  onEnv<K extends keyof EnvEvents, T extends object, B extends unknown[] = []>(
    scene: string,
    env: string,
    name: K,
    call: Handler<T, B, EnvEvents[K]>,
    target: T,
    bound?: B,
  ): void {
    scopeOf(this.envs, keyOf(scene, env)).on(name, call, target, bound);
  }

  offIdEnv(scene: string, env: string, name: keyof EnvEvents): void {
    this.envs.get(keyOf(scene, env))?.offId(name);
  }

  offTargetEnv(scene: string, env: string, target: object): void {
    this.envs.get(keyOf(scene, env))?.offTarget(target);
  }

  emitEnv<K extends keyof EnvEvents>(scene: string, env: string, name: K, args?: EnvEvents[K]): void {
    this.envs.get(keyOf(scene, env))?.emit(name, args);
  }

  onSys<K extends keyof SysEvents, T extends object, B extends unknown[] = []>(
    scene: string,
    env: string,
    name: K,
    call: Handler<T, B, SysEvents[K]>,
    target: T,
    bound?: B,
  ): void {
    scopeOf(this.systems, keyOf(scene, env)).on(name, call, target, bound);
  }

  offIdSys(scene: string, env: string, name: keyof SysEvents): void {
    this.systems.get(keyOf(scene, env))?.offId(name);
  }

  offTargetSys(scene: string, env: string, target: object): void {
    this.systems.get(keyOf(scene, env))?.offTarget(target);
  }

  emitSys<K extends keyof SysEvents>(scene: string, env: string, name: K, args?: SysEvents[K]): void {
    this.systems.get(keyOf(scene, env))?.emit(name, args);
  }
}

const keyOf = (scene: string, env: string): string => `${scene}|${env}`;

function scopeOf(scopes: Map<string, EventScope>, key: string): EventScope {
  const scope = scopes.get(key) ?? new EventScope();
  scopes.set(key, scope);
  return scope;
}
