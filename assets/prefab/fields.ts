import type { Asset, Color, Component, EventHandler, SceneNode, Vec2 } from '../../src/engine';
import type { Handle } from './Handle';

/*
 * The types that let the compiler check a prefab source against the component classes. The build itself knows no
 * classes: it only writes names.
 */

type Method = (...args: never[]) => unknown;

declare const stands: unique symbol;
/**
 * The result of `frame()`, `color()`, `call()` and the like: it stands for a value that only the game can
 * create.
 */
export interface Given<T> {
  readonly [stands]: () => T;
}

/** What a prefab source writes for a field of type `F`. */
export type Value<F> = F extends SceneNode | Component
  ? Handle<F>
  : F extends Asset | EventHandler | Color | Vec2
    ? Given<F>
    : F extends readonly (infer E)[]
      ? readonly Value<E>[]
      : F extends object
        ? { [K in keyof F as F[K] extends Method ? never : K]: Value<F[K]> }
        : F;

type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;
type IsWritable<C, K extends keyof C> = Same<{ [P in K]: C[P] }, { -readonly [P in K]: C[P] }>;

/** The fields of a component that a prefab may set: public and writable, without those that every component has. */
type Data<C> = {
  [
    K in Exclude<keyof C, keyof Component> as C[K] extends Method
      ? never
      : IsWritable<C, K> extends true
        ? K
        : never
  ]: C[K];
};

/** References must be given, unless the class types them `| null`. */
type Needed<D> = {
  [K in keyof D]-?: null extends D[K]
    ? never
    : undefined extends D[K]
      ? never
      : D[K] extends Component | SceneNode
        ? K
        : never;
}[keyof D];

type FieldsOf<D> = { readonly [K in Needed<D>]: Value<D[K]> } & {
  readonly [K in Exclude<keyof D, Needed<D>>]?: Value<Exclude<D[K], null>>;
} & { readonly enabled?: boolean };

/** The fields of a component as a prefab source writes them. */
export type Fields<C> = FieldsOf<Data<C>>;

/** The methods that an event handler may call. */
export type MethodOf<C> = {
  [K in keyof C]: C[K] extends Method ? (K extends keyof Component ? never : K) : never;
}[keyof C] &
  string;
