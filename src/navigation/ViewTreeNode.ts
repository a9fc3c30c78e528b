import { LOG } from '../base/LOG';
import { TreeNode } from '../framework/common/TreeNode';
import { TreeTool } from '../framework/common/TreeTool';

/** Whether the node has a count above 0, by count key */
export type ViewTreeState = Record<string, boolean>;
export type ViewTreeCallback = (state: ViewTreeState, ...args: never[]) => void;

/** A listener of a node */
export interface ViewTreeNotify {
  readonly func: ViewTreeCallback;
  readonly target: object;
  readonly args?: readonly unknown[];
}

/** A node with a count for each key. Leaves are set; the nodes above them contain the sums. */
export class ViewTreeNode extends TreeNode {
  private readonly _countMap = new Map<string, number>();
  private notifies: ViewTreeNotify[] = [];

  isRed(key: string): boolean {
    return this.countOf(key) > 0;
  }

  /** Sets the count of a leaf, and changes all nodes above it by the difference. */
  updateCount(key: string, value: unknown): void {
    if (!this.isFinal()) return LOG.W('ViewTree', `非法更新父亲节点 :: ${this.name}`);
    const count = Number(value);
    if (Number.isNaN(count)) return LOG.E('ViewTree', `${String(value)} 转换数字类型失败`);
    const change = count - this.countOf(key);
    this.setCount(key, count);
    if (change === 0) return;
    TreeTool.bubbleParent<ViewTreeNode>(this, (above) =>
      above.setCount(key, Math.max(above.countOf(key) + change, 0)),
    );
  }

  /** Adds a listener, which is called at once, and whenever a count becomes 0 or is no longer 0. */
  addNotify(func: ViewTreeCallback, target: object, args?: readonly unknown[]): void {
    const isThere = this.notifies.some(
      (notify) => notify.func === func && notify.target === target && notify.args === args,
    );
    if (isThere) return;
    const notify = { func, target, args };
    this.notifies.push(notify);
    this.call(notify);
  }

  /** Adds listeners without calling them. */
  addNotifies(notifies: readonly ViewTreeNotify[]): void {
    this.notifies.push(...notifies);
  }

  getNotifies(): ViewTreeNotify[] {
    return [...this.notifies];
  }

  /** Removes the listeners of one target, or all listeners. */
  removeNotifies(target?: object): void {
    this.notifies = target ? this.notifies.filter((notify) => notify.target !== target) : [];
  }

  emitNotifies(): void {
    for (const notify of this.getNotifies()) this.call(notify);
  }

  /** Subtracts the node's counts from all nodes above it, and removes the node from the tree. */
  reset(): void {
    this.clearCounts();
    this._countMap.clear();
    this.clearParents();
    this.clearChilds();
  }

  override dispose(): void {
    this.clearCounts();
    this._countMap.clear();
    this.removeNotifies();
    super.dispose();
  }

  private clearCounts(): void {
    for (const [key, count] of this._countMap) if (count > 0) this.updateCount(key, 0);
  }

  private countOf(key: string): number {
    return this._countMap.get(key) ?? 0;
  }

  private setCount(key: string, count: number): void {
    const before = this.countOf(key);
    this._countMap.set(key, count);
    if ((before === 0) !== (count === 0)) this.emitNotifies();
  }

  private call({ func, target, args = [] }: ViewTreeNotify): void {
    const state = Object.fromEntries([...this._countMap].map(([key, count]) => [key, count !== 0]));
    func.apply(target, [state, ...args] as never);
  }
}
