import { component, type SceneNode, Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { SpriteLoader } from './SpriteLoader';

declare global {
  interface Components {
    GreyComponent: GreyComponent;
  }
}

/**
 * Draws the pictures of its node and of all below it grey, or in colour, also those that come later. A node below with
 * a component of its own starts a region of its own.
 */
@component('GreyComponent', { copies: ['_enableGrey'] })
export class GreyComponent extends BaseComponent {
  /** What a prefab starts with. Code uses `enableGrey`. */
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

  /** A node has come, or is shown again. */
  private enter(from: SceneNode): void {
    if (!this.owns(from)) return;
    for (const node of this.region(from)) this.follow(node);
    if (from.active) this.paint(from);
  }

  /** What is used elsewhere from now on follows no more. */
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

  /** `from` and all below it, level by level, without the regions of others. */
  private region(from: SceneNode): SceneNode[] {
    const nodes = [from];
    for (const node of nodes)
      for (const child of node.children) if (child.getComponent(GreyComponent) === null) nodes.push(child);
    return nodes;
  }

  /** False below a component that came later. */
  private owns(node: SceneNode): boolean {
    let above: SceneNode | null = node;
    while (above !== null && above.getComponent(GreyComponent) === null) above = above.parent;
    return above === this.node;
  }
}
