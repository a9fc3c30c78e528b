import { LOG } from '../base/LOG';
import { TreeNode } from '../framework/common/TreeNode';
import { TreeTool } from '../framework/common/TreeTool';

/** By count key: whether the node counts anything under it. */
export type ViewTreeState = Record<string, boolean>;
export type ViewTreeCallback = (state: ViewTreeState, ...args: never[]) => void;

/** Who hears of a node. */
export interface ViewTreeNotify {
  readonly func: ViewTreeCallback;
  readonly target: object;
  readonly args?: readonly unknown[];
}

/** A node that counts something under keys. Leaves are set, all above them add up. */
export class ViewTreeNode extends TreeNode {
  private readonly _countMap = new Map<string, number>();
  private notifies: ViewTreeNotify[] = [];

  isRed(key: string): boolean {
    return this.countOf(key) > 0;
  }

  /** Sets a leaf's count; all above it change by the difference. */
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

  /** The listener is called at once, and whenever a count starts or ends. */
  addNotify(func: ViewTreeCallback, target: object, args?: readonly unknown[]): void {
    const isThere = this.notifies.some(
      (notify) => notify.func === func && notify.target === target && notify.args === args,
    );
    if (isThere) return;
    const notify = { func, target, args };
    this.notifies.push(notify);
    this.call(notify);
  }

  /** Takes listeners over without calling them. */
  addNotifies(notifies: readonly ViewTreeNotify[]): void {
    this.notifies.push(...notifies);
  }

  getNotifies(): ViewTreeNotify[] {
    return [...this.notifies];
  }

  /** Those of one target, or all. */
  removeNotifies(target?: object): void {
    this.notifies = target ? this.notifies.filter((notify) => notify.target !== target) : [];
  }

  emitNotifies(): void {
    for (const notify of this.getNotifies()) this.call(notify);
  }

  /** Takes its counts back from all above it and leaves the tree. */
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
