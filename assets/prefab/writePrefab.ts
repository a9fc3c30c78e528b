import type { ComponentFields, Mark, NodeData, NodeFields, PrefabData } from '../../src/engine';
import { type AnyHandle, Handle } from './Handle';
import type { ComponentSource, NodeSource } from './NodeSource';
import { Call } from './values';

/**
 * Writes the tree below `root` in the form that the game reads. The root is named `name` unless its source says
 * otherwise.
 */
export function writePrefab(root: AnyHandle, name: string): PrefabData {
  const tree = new Tree(root.source, name);
  return tree.nodes.map((node) => tree.write(node));
}

/** A prefab's nodes in drawing order, including nodes that appear only in a component's fields. */
class Tree {
  readonly nodes: NodeSource[] = [];
  private readonly children = new Map<NodeSource, NodeSource[]>();
  private readonly parents = new Map<NodeSource, NodeSource>();
  private readonly names = new Map<NodeSource, string>();
  private readonly numbers = new Map<NodeSource, number>();

  constructor(
    readonly root: NodeSource,
    name: string,
  ) {
    this.names.set(root, name);
    this.gather(root);
  }

  write(node: NodeSource): NodeData {
    const components = node.components.flatMap((component) => [
      component.type,
      this.writeFields(node, component),
    ]);
    const { name = this.names.get(node), ...fields } = node.fields;
    checkNumbers(node, fields);
    return [this.children.get(node)!.length, { ...(name && { name }), ...fields }, ...components];
  }

  private gather(node: NodeSource): void {
    this.numbers.set(node, this.nodes.length);
    this.nodes.push(node);
    const children = [...node.children];
    this.children.set(node, children);
    for (const { fields } of node.components)
      for (const [field, value] of Object.entries(fields))
        for (const named of handlesIn(value)) {
          if (named.source !== node && named === value) this.nameOnce(named.source, field);
          if (named.source === this.root || this.parentOf(named.source)) continue;
          this.parents.set(named.source, node);
          children.push(named.source);
        }
    for (const child of children) this.gather(child);
  }

  private parentOf(node: NodeSource): NodeSource | null {
    return node.parent ?? this.parents.get(node) ?? null;
  }

  private nameOnce(node: NodeSource, name: string): void {
    if (!this.names.has(node)) this.names.set(node, name);
  }

  private writeFields(node: NodeSource, component: ComponentSource): ComponentFields {
    const entries = Object.entries(component.fields).filter(([, value]) => value !== undefined);
    return Object.fromEntries(
      entries.map(([field, value]) => {
        try {
          return [field, this.writeValue(value)];
        } catch (error) {
          throw new Error(`${component.type}.${field} of ${node}: ${(error as Error).message}`);
        }
      }),
    );
  }

  private writeValue(value: unknown): unknown {
    if (value instanceof Handle) return this.reference(value);
    if (value instanceof Call) {
      const { target, method, data } = value;
      return {
        $: ['EventHandler', this.reference(target.node), target.component!.type, method, data],
      } satisfies Mark;
    }
    if (Array.isArray(value)) return value.map((item) => this.writeValue(item));
    if (typeof value === 'object' && value !== null)
      return Object.fromEntries(Object.entries(value).map(([key, item]) => [key, this.writeValue(item)]));
    if (typeof value === 'function') throw new Error('a function cannot be stored');
    if (typeof value === 'number' && !Number.isFinite(value)) throw new Error(`${value} cannot be stored`);
    return value;
  }

  private reference({ source, component }: AnyHandle): Mark {
    const number = this.numbers.get(source);
    if (number === undefined) throw new Error(`${source} is not part of this prefab`);
    return { $: component === null ? [number] : [number, source.components.indexOf(component)] };
  }
}

/**
 * Returns the handles in a field's value, also inside lists and records. The target of a call does not become a
 * child.
 */
function handlesIn(value: unknown): AnyHandle[] {
  if (value instanceof Handle) return [value];
  if (typeof value !== 'object' || value === null || value instanceof Call) return [];
  return Object.values(value).flatMap(handlesIn);
}

function checkNumbers(node: NodeSource, fields: NodeFields): void {
  for (const [field, value] of Object.entries(fields))
    for (const number of [value].flat())
      if (typeof number === 'number' && !Number.isFinite(number))
        throw new Error(`${field} of ${node} is ${number}`);
}
