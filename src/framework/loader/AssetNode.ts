import type { AssetType } from '../../engine';
import { LOG } from '../../base/LOG';
import { LoadNode } from './LoadNode';

/** Counts the uses of an asset. Each of them also counts as a use of its bundle. */
export class AssetNode extends LoadNode {
  constructor(
    path: string,
    type: AssetType,
    /** Null when the path lies in no bundle. */
    readonly bundleNode: LoadNode | null,
  ) {
    super(path, type);
  }

  override addRef(): void {
    super.addRef();
    if (this.bundleNode) this.bundleNode.addRef();
    else LOG.W('AssetNode', `${this.path}所属Bunlde节点缺失，计数增加失败`);
  }

  override subRef(): boolean {
    if (!super.subRef()) return false;
    if (this.bundleNode) this.bundleNode.subRef();
    else LOG.W('AssetNode', `${this.path}所属Bundle节点缺失，计数减少失败`);
    return true;
  }
}
