import type { AssetType } from '../../engine';
import { LOG } from '../../base/LOG';
import { LoadNode } from './LoadNode';

/** How often an asset is in use. Each use is one of its bundle, too. */
export class AssetNode extends LoadNode {
  constructor(
    path: string,
    type: AssetType,
    /** Missing when the path lies in no bundle. */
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
