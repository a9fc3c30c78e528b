import { component, Renderable, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    ListItemRender: ListItemRender;
  }
}

/**
 * Seconds from a change below a row until its pictures are collected again, so that many changes cost only one pass.
 */
const PAUSE = 0.2;

/** On the rows of a list with a `ListContentRender`, which draws the rows' pictures. */
@component('ListItemRender')
export class ListItemRender extends BaseComponent {
  /** The pictures of the row and of all nodes below it, depth first. */
  drawables: Renderable[] = [];

  private followed = new Set<SceneNode>();

  override onEnable(): void {
    this.node.on('parent-changed', this.follow, this);
    this.follow();
  }

  override onDisable(): void {
    this.node.off('parent-changed', this.follow, this);
    this.follow();
  }

  /** Hands the row's pictures over to the list, or takes them back if no list draws them. */
  follow(): void {
    this.unschedule(this.gather);
    const content = this.node.parent?.getComponent('ListContentRender');
    if (this.enabledInHierarchy && content?.enabledInHierarchy) this.gather();
    else this.release();
  }

  private readonly gather = (): void => {
    this.release();
    this.listen(this.node);
    this.drawables = this.findDrawables();
    for (const picture of this.drawables) picture.waits = true;
    this.tell();
  };

  protected findDrawables(): Renderable[] {
    return this.node.findComponents(Renderable);
  }

  private release(): void {
    for (const node of this.followed) {
      node.off('child-added', this.added, this);
      node.off('child-removed', this.removed, this);
    }
    this.followed.clear();
    if (this.drawables.length === 0) return;
    for (const picture of this.drawables) picture.waits = false;
    this.drawables = [];
    this.tell();
  }

  private tell(): void {
    this.node.parent?.getComponent('ListContentRender')?.changed();
  }

  private listen(from: SceneNode): void {
    this.followed.add(from);
    from.on('child-added', this.added, this);
    from.on('child-removed', this.removed, this);
    for (const child of from.children) this.listen(child);
  }

  private added(child: SceneNode): void {
    this.listen(child);
    this.scheduleOnce(this.gather, PAUSE);
  }

  /** A node that leaves the row draws its own pictures again. */
  private removed(child: SceneNode): void {
    for (const node of this.followed) {
      if (!node.isInside(child)) continue;
      node.off('child-added', this.added, this);
      node.off('child-removed', this.removed, this);
      this.followed.delete(node);
    }
    this.drawables = this.drawables.filter((picture) => {
      picture.waits = !picture.node.isInside(child);
      return picture.waits;
    });
    this.scheduleOnce(this.gather, PAUSE);
  }
}
