import type { Component, ComponentName, NodeFields, SceneNode } from '../../src/engine';
import type { Fields } from './fields';
import type { ComponentSource, NodeSource } from './NodeSource';

type Optional<F> = {} extends F ? [F?] : [F];

/** The handle of a node or of any component. */
export type AnyHandle = Handle<SceneNode | Component>;

/** Stands for a node of a prefab, or for one of its components. */
export class Handle<T = SceneNode> {
  /** For the compiler only: keeps the handle of a Button from passing as that of a Label. */
  declare readonly is: () => T;

  constructor(
    readonly source: NodeSource,
    /** Null when the handle stands for the node itself. */
    readonly component: ComponentSource | null = null,
  ) {}

  /**
   * Adds a component to the node and returns the component's handle. A node that appears only in a component's
   * fields becomes a child of that component's node and is named after the field.
   */
  with<K extends ComponentName>(
    type: K,
    ...[fields]: Optional<Fields<Components[K]>>
  ): Handle<Components[K]> {
    const component: ComponentSource = { type, fields: { ...(fields as object) } };
    this.source.components.push(component);
    return new Handle<Components[K]>(this.source, component);
  }

  /** The node itself. */
  get node(): Handle<SceneNode> {
    return new Handle<SceneNode>(this.source);
  }

  /** Returns a node below this one by the names on the way to it: "btnYellow/Label". */
  child(path: string): Handle<SceneNode> {
    let source = this.source;
    for (const name of path.split('/')) {
      const child = source.children.find(({ fields }) => fields.name === name);
      if (child === undefined) throw new Error(`${source} has no child "${name}"`);
      source = child;
    }
    return new Handle<SceneNode>(source);
  }

  /** The node's first component of exactly this class. */
  get<K extends ComponentName>(type: K): Handle<Components[K]> {
    const component = this.source.components.find((one) => one.type === type);
    if (component === undefined) throw new Error(`${this.source} has no ${type}`);
    return new Handle<Components[K]>(this.source, component);
  }

  /**
   * Sets or overrides fields later: for components that refer to each other, or to adjust a piece made by a
   * function.
   */
  set(fields: T extends Component ? Partial<Fields<T>> : NodeFields): this {
    Object.assign(this.component?.fields ?? this.source.fields, fields);
    return this;
  }

  /** Adds children after the existing ones; later children are drawn on top. */
  add(...children: readonly AnyHandle[]): this {
    for (const child of children) this.source.add(child.source);
    return this;
  }
}
