import type { AssetType } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { LOG } from '../../base/LOG';
import { Singleton } from '../ecs/Singleton';
import { AssetNode } from './AssetNode';
import { LoadMgr } from './LoadMgr';
import { LoadNode } from './LoadNode';
import { LoadUtils } from './LoadUtils';

/** Counts the uses of all resources, and so decides what may be freed. Only `LoadMgr` calls it. */
export class LoadNodeMgr extends Singleton<LoadNodeMgr>() {
  private readonly _nodeMap = new Map<string, LoadNode>();
  /** Load keys of the locked resources. A lock needs no node, and stays when the node is removed. */
  private readonly _lockMap = new Set<string>();

  get nodes(): Iterable<LoadNode> {
    return this._nodeMap.values();
  }

  addRef(path: string, type: AssetType): void {
    this.nodeFor(path, type).addRef();
  }

  /** Returns whether the count fell. */
  subRef(path: string, type: AssetType): boolean {
    const node = this.find(path, type);
    if (node) return node.subRef();
    LOG.W('LoadNodeMgr', `${path} 资源节点获取失败，计数减少失败`);
    return false;
  }

  getRef(path: string, type: AssetType): number {
    return this.find(path, type)?.ref ?? 0;
  }

  /** Whether the resource may be released: it was used before, nobody uses it now, and it is not locked. */
  enableRelease(path: string, type: AssetType): boolean {
    const node = this.find(path, type);
    if (node?.ref !== 0 || this.getLock(path, type)) return false;
    return type !== Bundle || !this.hasAssets(node);
  }

  /** Frees a resource, and its bundle when nothing else in it is in use. */
  releaseNode(path: string, type: AssetType): void {
    const node = this.find(path, type);
    if (node === undefined) return;
    this._nodeMap.delete(LoadUtils.genKey(path, type));
    const bundle = node instanceof AssetNode ? node.bundleNode : null;
    if (bundle || type === Bundle) LoadMgr.inst.release(node.path, type);
    if (bundle && this.enableRelease(bundle.path, Bundle)) this.releaseNode(bundle.path, Bundle);
  }

  releaseAllNode(): void {
    LoadMgr.inst.releaseAll();
    this._nodeMap.clear();
  }

  getLock(path: string, type: AssetType): boolean {
    return this._lockMap.has(LoadUtils.genKey(path, type));
  }

  /** Keeps a resource loaded while nobody uses it. */
  lock(path: string, type: AssetType): void {
    this._lockMap.add(LoadUtils.genKey(path, type));
  }

  /** Removes the lock. The resource itself is not released here. */
  unlock(path: string, type: AssetType): void {
    this._lockMap.delete(LoadUtils.genKey(path, type));
  }

  private find(path: string, type: AssetType): LoadNode | undefined {
    return this._nodeMap.get(LoadUtils.genKey(path, type));
  }

  private nodeFor(path: string, type: AssetType): LoadNode {
    const known = this.find(path, type);
    if (known) return known;
    const node = type === Bundle ? new LoadNode(path, type) : this.makeAssetNode(path, type);
    this._nodeMap.set(LoadUtils.genKey(path, type), node);
    return node;
  }

  private makeAssetNode(path: string, type: AssetType): AssetNode {
    const root = LoadUtils.parseBundleUrl(path);
    if (root === '') LOG.E('LoadNodeMgr', `${path}解析Bunlde路径异常`);
    return new AssetNode(path, type, root === '' ? null : this.nodeFor(root, Bundle));
  }

  /**
   * Whether any asset of the bundle has a node. A locked asset keeps its node, and so its bundle, even while unused.
   */
  private hasAssets(bundle: LoadNode): boolean {
    for (const node of this._nodeMap.values())
      if (node instanceof AssetNode && node.bundleNode === bundle) return true;
    return false;
  }
}
