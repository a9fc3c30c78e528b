/** A named node that may have several parents. Both ends of a link know it. */
export class TreeNode {
  readonly #children: TreeNode[] = [];
  readonly #parents: TreeNode[] = [];
  /** Of the children: the dots of a full bag are thousands. */
  readonly #names = new Set<string>();

  constructor(public name = 'New Node') {}

  get children(): readonly TreeNode[] {
    return this.#children;
  }

  get parents(): readonly TreeNode[] {
    return this.#parents;
  }

  /** Whether it has no children. */
  isFinal(): boolean {
    return this.#children.length === 0;
  }

  addParent(node: TreeNode | null): void {
    node?.addChild(this);
  }

  addChild(node: TreeNode | null): void {
    if (node === null) return;
    if (!this.#children.includes(node)) this.#take(node);
    if (!node.#parents.includes(this)) node.#parents.push(this);
  }

  /** As `addParent`, but each end takes only one node of a name. */
  addUnqueParent(node: TreeNode | null): void {
    node?.addUniqueChild(this);
  }

  /** As `addChild`, but each end takes only one node of a name. */
  addUniqueChild(node: TreeNode | null): void {
    if (node === null) return;
    if (!this.#names.has(node.name)) this.#take(node);
    if (!node.#parents.some(({ name }) => name === this.name)) node.#parents.push(this);
  }

  clearParents(): void {
    for (const parent of this.#parents) parent.#drop(this);
    this.#parents.length = 0;
  }

  clearChilds(): void {
    for (const child of this.#children) remove(child.#parents, this);
    this.#children.length = 0;
    this.#names.clear();
  }

  dispose(): void {
    this.clearParents();
    this.clearChilds();
    this.name = '';
  }

  #take(node: TreeNode): void {
    this.#children.push(node);
    this.#names.add(node.name);
  }

  #drop(node: TreeNode): void {
    remove(this.#children, node);
    if (!this.#children.some(({ name }) => name === node.name)) this.#names.delete(node.name);
  }
}

function remove(nodes: TreeNode[], node: TreeNode): void {
  const at = nodes.indexOf(node);
  if (at >= 0) nodes.splice(at, 1);
}
