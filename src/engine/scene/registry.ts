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

/** A class for looking components up; an abstract base class works, too. */
export type ComponentType<T extends Component = Component> = abstract new () => T;
/** A component class that can be created. */
export type ComponentClass<T extends Component = Component> = new () => T;
export type AssetType<T extends Asset = Asset> = abstract new (...args: never[]) => T;

export interface ComponentOptions<Field extends string = string> {
  /** Hooks of components with a lower order run earlier. The default is 0. */
  order?: number;
  /** Allows only one per node, derived classes included. */
  single?: boolean;
  /** A component that is added to the node first when it is missing. */
  requires?: ComponentName;
  /** Fields that a copy of a live component takes over, besides watched fields and those that its prefab set. */
  copies?: readonly Field[];
}

/** What the engine knows of a class: its own options combined with those of its base classes. */
export interface ClassInfo {
  readonly name: string;
  readonly order: number;
  /** The classes of which a node takes only one component. */
  readonly singles: readonly ComponentType[];
  readonly requires: readonly ComponentName[];
  readonly copies: readonly string[];
}

const NOTHING: ClassInfo = { name: '', order: 0, singles: [], requires: [], copies: [] };
const classes = new Map<string, Function>();
/** The key of a static field. Static fields are inherited, so an unregistered class uses its nearest base. */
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
export function component<K extends ComponentName>(
  name: K,
  options: ComponentOptions<keyof Components[K] & string> = {},
) {
  return (type: ComponentType<Components[K]>): void => register(name, type, options);
}

/** Registers an asset class under the name that load keys carry. */
export function asset<K extends AssetName>(name: K) {
  return (type: AssetType<Assets[K]>): void => register(name, type, {});
}

/** The registered name of a class, or of an object's class. An unregistered class has its base's name. */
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
