import { removeFirst } from '../containers/removeFirst';

/** A named node that may have several parents. Parent and child both store their link. */
export class TreeNode {
  private readonly childNodes: TreeNode[] = [];
  private readonly parentNodes: TreeNode[] = [];
  /** The names of the children, for quick checks: a full bag has thousands of red dots. */
  private names = new Set<string>();

  constructor(private ownName = 'New Node') {}

  get name(): string {
    return this.ownName;
  }

  set name(name: string) {
    this.ownName = name;
    for (const parent of this.parentNodes) parent.names = new Set(parent.childNodes.map(({ name }) => name));
  }

  get children(): readonly TreeNode[] {
    return this.childNodes;
  }

  get parents(): readonly TreeNode[] {
    return this.parentNodes;
  }

  /** Whether it has no children. */
  isFinal(): boolean {
    return this.childNodes.length === 0;
  }

  addParent(node: TreeNode | null): void {
    node?.addChild(this);
  }

  addChild(node: TreeNode | null): void {
    if (node === null) return;
    if (!this.childNodes.includes(node)) this.take(node);
    if (!node.parentNodes.includes(this)) node.parentNodes.push(this);
  }

  /** Like `addParent`, but each node accepts only one neighbour of the same name. */
  addUnqueParent(node: TreeNode | null): void {
    node?.addUniqueChild(this);
  }

  /** Like `addChild`, but each node accepts only one neighbour of the same name. */
  addUniqueChild(node: TreeNode | null): void {
    if (node === null) return;
    if (!this.names.has(node.name)) this.take(node);
    if (!node.parentNodes.some(({ name }) => name === this.name)) node.parentNodes.push(this);
  }

  clearParents(): void {
    for (const { childNodes, names } of this.parentNodes) {
      removeFirst(childNodes, this);
      if (!childNodes.some(({ name }) => name === this.name)) names.delete(this.name);
    }
    this.parentNodes.length = 0;
  }

  clearChilds(): void {
    for (const child of this.childNodes) removeFirst(child.parentNodes, this);
    this.childNodes.length = 0;
    this.names.clear();
  }

  dispose(): void {
    this.clearParents();
    this.clearChilds();
    this.name = '';
  }

  private take(node: TreeNode): void {
    this.childNodes.push(node);
    this.names.add(node.name);
  }
}
