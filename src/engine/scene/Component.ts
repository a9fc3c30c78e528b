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
 * Behaviour on a node. Derive, register with `@component`, and override the hooks you need; they run in the
 * order in which they stand here. Components are made by `node.addComponent` or by a prefab, never by `new`.
 */
@component('Component')
export class Component {
  /** There from the start: field values and constructors may use it. */
  readonly node: SceneNode = nodeOfNewborn();
  /** The layer's own. */
  readonly life = new Life();

  private _enabled = true;
  private _name: string | null = null;

  /** Once, when the node is first active in the hierarchy. Fields of the prefab are there by then. */
  onLoad(): void {}
  /** Each time the component comes to life: enabled, on a node that is active in the hierarchy. */
  onEnable(): void {}
  /** Once, before the first `update`. */
  start(): void {}
  /** Every frame while alive; `dt` in seconds. */
  update?(dt: number): void;
  /** Every frame, after `update` of all components. */
  lateUpdate?(dt: number): void;
  /** Each time it stops being alive. */
  onDisable(): void {}
  /** Once, at the end, if the component ever loaded. */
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

  /** Ends with the class name in angle brackets, unless code gave another name. */
  get name(): string {
    return this._name ?? `${this.node.name}<${nameOf(this)}>`;
  }

  set name(name: string) {
    this._name = name;
  }

  /** Takes the component off its node. */
  destroy(): void {
    if (this.life.ending) return;
    endLife([this]);
    this.node.dropComponent(this);
  }

  /**
   * Calls again and again, first after one interval; 0 seconds: every frame. Timers go on while the node is
   * inactive and end with the component. Scheduling a function again starts its time anew.
   */
  schedule(call: (dt: number) => void, seconds = 0): void {
    componentTimers.add(this, call, seconds, true);
  }

  /** Calls once, after the current frame's work at the earliest. */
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
