import type { Asset } from '../assets/Asset';
import type { Component } from './Component';
import { watchedFieldsOf } from './watched';

declare global {
  /** Every component class by its registered name; each class adds its own line beside its code. */
  interface Components {}
  /** Every asset class by its registered name. */
  interface Assets {}
}

export type ComponentName = keyof Components;
export type AssetName = keyof Assets;

/** A class to look components up by; an abstract base serves too. */
export type ComponentType<T extends Component = Component> = abstract new () => T;
/** A component class that can be made. */
export type ComponentClass<T extends Component = Component> = new () => T;
export type AssetType<T extends Asset = Asset> = abstract new (...args: never[]) => T;

export interface ComponentOptions {
  /** Hooks of components with a lower order run earlier. 0 unless given. */
  order?: number;
  /** At most one per node, derived classes included. */
  single?: boolean;
  /** Added to the node first when missing. */
  requires?: ComponentName;
  /** Fields that a copy of a live component takes over, besides watched ones and those its prefab gave. */
  copies?: readonly string[];
}

/** What the layer knows of a class: its own options joined with those of its bases. */
export interface ClassInfo {
  readonly name: string;
  readonly order: number;
  /** The classes of which a node takes one component only. */
  readonly singles: readonly ComponentType[];
  readonly requires: readonly ComponentName[];
  readonly copies: readonly string[];
}

const NOTHING: ClassInfo = { name: '', order: 0, singles: [], requires: [], copies: [] };
const classes = new Map<string, Function>();
/** Static fields are inherited: a class that is not registered answers with its nearest base that is. */
const INFO = Symbol('info');

export function infoOf(type: Function): ClassInfo {
  return (type as { [INFO]?: ClassInfo })[INFO] ?? NOTHING;
}

function register(name: string, type: Function, options: ComponentOptions): void {
  const base = infoOf(type);
  classes.set(name, type);
  const info: ClassInfo = {
    name,
    order: options.order ?? base.order,
    singles: options.single ? [...base.singles, type as ComponentType] : base.singles,
    requires: options.requires ? [...base.requires, options.requires] : base.requires,
    copies: [...base.copies, ...watchedFieldsOf(type.prototype as object), ...(options.copies ?? [])],
  };
  Object.defineProperty(type, INFO, { value: info });
}

/** Registers a component class under the name that prefabs and event handlers store. */
export function component<K extends ComponentName>(name: K, options: ComponentOptions = {}) {
  return (type: ComponentType<Components[K]>): void => register(name, type, options);
}

/** Registers an asset class under the name that load keys carry. */
export function asset<K extends AssetName>(name: K) {
  return (type: AssetType<Assets[K]>): void => register(name, type, {});
}

/** The registered name of a class, or of an object's class; a class without one answers with its base's. */
export function nameOf(what: object): string {
  return infoOf(typeof what === 'function' ? what : what.constructor).name;
}

/** The component class registered under a name, which may come from data. */
export function componentClass(name: string): ComponentClass {
  const type = classes.get(name);
  if (type === undefined) throw new Error(`no component is registered as "${name}"`);
  return type as ComponentClass;
}

export function isRegistered(name: string): boolean {
  return classes.has(name);
}
