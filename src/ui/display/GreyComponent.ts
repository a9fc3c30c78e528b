import { component, type SceneNode, Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { SpriteLoader } from './SpriteLoader';

declare global {
  interface Components {
    GreyComponent: GreyComponent;
  }
}

/**
 * Makes the pictures of its node and of all nodes below it grey or coloured, also those added later. A node below with
 * its own `GreyComponent` is not affected.
 */
@component('GreyComponent', { copies: ['_enableGrey'] })
export class GreyComponent extends BaseComponent {
  /** The value that the prefab sets. Code uses `enableGrey`. */
  _enableGrey = true;

  private followed = new Set<SceneNode>();

  get enableGrey(): boolean {
    return this._enableGrey;
  }

  set enableGrey(on: boolean) {
    this._enableGrey = on;
    if (this.enabled) this.paint(this.node);
  }

  override onEnable(): void {
    for (const node of this.region(this.node)) this.follow(node);
  }

  override start(): void {
    this.paint(this.node);
  }

  override onDisable(): void {
    for (const node of this.followed) node.offReceiver(this);
    this.followed.clear();
  }

  private follow(node: SceneNode): void {
    if (this.followed.has(node)) return;
    this.followed.add(node);
    node.on('active-changed', (active) => active && this.enter(node), this);
    node.on('child-added', this.enter, this);
    node.on('child-removed', this.leave, this);
  }

  /** Called when a node is added or shown again. */
  private enter(from: SceneNode): void {
    if (!this.owns(from)) return;
    for (const node of this.region(from)) this.follow(node);
    if (from.active) this.paint(from);
  }

  /** Stops listening to nodes that have been removed from the region. */
  private leave(from: SceneNode): void {
    for (const node of [...this.followed]) {
      if (!node.isInside(from)) continue;
      node.offReceiver(this);
      this.followed.delete(node);
    }
  }

  private paint(from: SceneNode): void {
    for (const node of this.region(from)) {
      const sprite = node.getComponent(Sprite);
      const loader = node.getComponent(SpriteLoader);
      if (sprite) sprite.grey = this._enableGrey;
      if (loader) loader.grayscale = this._enableGrey;
    }
  }

  /** `from` and all nodes below it, level by level, without those that have their own `GreyComponent`. */
  private region(from: SceneNode): SceneNode[] {
    const nodes = [from];
    for (const node of nodes)
      for (const child of node.children) if (child.getComponent(GreyComponent) === null) nodes.push(child);
    return nodes;
  }

  /** False for nodes below another `GreyComponent` that was added later. */
  private owns(node: SceneNode): boolean {
    let above: SceneNode | null = node;
    while (above !== null && above.getComponent(GreyComponent) === null) above = above.parent;
    return above === this.node;
  }
}
