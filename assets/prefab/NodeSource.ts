import type { NodeFields } from '../../src/engine';

/** A component as written in a prefab source. */
export interface ComponentSource {
  readonly type: string;
  readonly fields: Record<string, unknown>;
}

/** A node as written in a prefab source. */
export class NodeSource {
  parent: NodeSource | null = null;
  readonly children: NodeSource[] = [];
  readonly components: ComponentSource[] = [];

  constructor(readonly fields: NodeFields) {}

  add(child: NodeSource): void {
    if (child.parent !== null)
      throw new Error(`${child} is used twice: below ${child.parent} and below ${this}`);
    if (child === this) throw new Error(`${child} is its own child`);
    child.parent = this;
    this.children.push(child);
  }

  /** Describes the node in error messages by what its author wrote. */
  toString(): string {
    const { name, at, size } = this.fields;
    const types = this.components.map(({ type }) => type).join(', ') || 'no component';
    const place = [at && `at ${at.join(' ')}`, size && `size ${size.join(' ')}`].filter(Boolean).join(', ');
    return `node ${name ? `"${name}" ` : ''}(${types}${place && `; ${place}`})`;
  }
}
