import { ClipPlayer, isValid, type Point, Prefab, type SceneNode } from '../../engine';
import { DataQueue } from '../../framework/containers/DataQueue';
import { Singleton } from '../../framework/ecs/Singleton';
import { managers } from '../../framework/managers';

/** Plays small effects, each a prefab with a clip, and keeps their nodes for reuse. */
export class UtilEffect extends Singleton<UtilEffect>() {
  /** Unused nodes, by the path of their prefab. */
  private readonly _effectCache = new Map<string, DataQueue<SceneNode>>();

  /** Plays an effect below `parent`, at the world position `at`. The prefab must be loaded. */
  playEffect(path: string, at: Point, parent?: SceneNode | null): void {
    const node = this.takeIdle(path) ?? this.make(path);
    if (node === null) return;
    node.active = true;
    if (parent) {
      parent.addChild(node);
      node.worldPosition = at;
    }
    node.getComponent(ClipPlayer)?.play();
  }

  getEffectQueue(path: string): DataQueue<SceneNode> {
    const queue = this._effectCache.get(path) ?? new DataQueue<SceneNode>();
    this._effectCache.set(path, queue);
    return queue;
  }

  /** Destroys the unused nodes; nodes in use are destroyed when their clip ends. */
  clear(): void {
    for (const queue of this._effectCache.values()) for (const node of queue.getData()) node.destroy();
    this._effectCache.clear();
  }

  override onDestroyInstance(): void {
    this.clear();
  }

  private takeIdle(path: string): SceneNode | null {
    const queue = this.getEffectQueue(path);
    let node = queue.pop();
    while (node && !isValid(node)) node = queue.pop();
    return node ?? null;
  }

  private make(path: string): SceneNode | null {
    const node = managers.LoadMgr.inst.get(path, Prefab)?.instantiate() ?? null;
    node?.getComponent(ClipPlayer)?.events.on('stop', () => this.rest(path, node));
    return node;
  }

  private rest(path: string, node: SceneNode): void {
    // The node was destroyed with its screen.
    if (!isValid(node) || node.destroying) return;
    const queue = this._effectCache.get(path);
    if (!queue) return node.destroy();
    node.active = false;
    node.detach();
    queue.push(node);
  }
}
