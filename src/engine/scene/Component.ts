import { componentTimers } from '../time/ComponentTimers';
import { nodeOfNewborn } from './birth';
import { Life } from './Life';
import { endLife, followSwitch } from './lifecycle';
import { component, nameOf } from './registry';
import type { SceneNode } from './SceneNode';

declare global {
  interface Components {
    Component: Component;
  }
}

/**
 * Behaviour on a node. Derive from it, register with `@component`, and override the hooks you need; they run in the
 * order in which they stand here. Components are made by `node.addComponent` or by a prefab, never by `new`.
 */
@component('Component')
export class Component {
  /** Set from the start: field values and constructors may use it. */
  readonly node: SceneNode = nodeOfNewborn();
  /** Only for the engine. */
  readonly life = new Life();

  private _enabled = true;
  private _name: string | null = null;

  /** Called once, when the node is first active in the hierarchy. The fields from the prefab are set by then. */
  onLoad(): void {}
  /** Called each time the component becomes enabled on a node that is active in the hierarchy. */
  onEnable(): void {}
  /** Called once, before the first `update`. */
  start(): void {}
  /** Called every frame while the component is enabled and its node active; `dt` is in seconds. */
  update?(dt: number): void;
  /** Called every frame, after `update` of all components. */
  lateUpdate?(dt: number): void;
  /** Called each time the component or its node is switched off, also before `onDestroy`. */
  onDisable(): void {}
  /** Called once, at the end, if `onLoad` was ever called. */
  onDestroy(): void {}

  get enabled(): boolean {
    return this._enabled;
  }

  set enabled(on: boolean) {
    if (on === this._enabled) return;
    this._enabled = on;
    followSwitch(this);
  }

  get enabledInHierarchy(): boolean {
    return this._enabled && !this.life.ending && this.node.activeInHierarchy;
  }

  /** False once destroyed. */
  get valid(): boolean {
    return this.life.valid && this.node.valid;
  }

  /** The node's name followed by the class name in angle brackets, unless code set another name. */
  get name(): string {
    return this._name ?? `${this.node.name}<${nameOf(this)}>`;
  }

  set name(name: string) {
    this._name = name;
  }

  /** Removes the component from its node. */
  destroy(): void {
    if (this.life.ending) return;
    endLife([this]);
    this.node.dropComponent(this);
  }

  /**
   * Runs `call` repeatedly, first after one interval; with 0 seconds, every frame. Timers continue while the node is
   * inactive and end with the component. Scheduling a function again restarts its interval.
   */
  schedule(call: (dt: number) => void, seconds = 0): void {
    componentTimers.add(this, call, seconds, true);
  }

  /** Runs `call` once, after the current frame's work at the earliest. */
  scheduleOnce(call: (dt: number) => void, seconds = 0): void {
    componentTimers.add(this, call, seconds, false);
  }

  unschedule(call: (dt: number) => void): void {
    componentTimers.remove(this, call);
  }

  unscheduleAll(): void {
    componentTimers.remove(this);
  }
}
