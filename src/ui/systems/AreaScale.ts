import type { SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

/** The base of components that scale another node when the size of their own node changes. */
export abstract class AreaScale extends BaseComponent {
  targetNode: SceneNode | null = null;
  /** The size of the component's own node at which the target has scale 1; 0 for its size at `onLoad`. */
  startWid = 0;
  startHgt = 0;

  override onLoad(): void {
    this.startWid ||= this.node.width;
    this.startHgt ||= this.node.height;
    this.node.on('size-changed', this.follow, this);
  }

  /** `width` and `height` are shares of the starting size. */
  protected abstract scale(target: SceneNode, width: number, height: number): void;

  private follow(): void {
    const { targetNode, startWid, startHgt, node } = this;
    if (targetNode?.valid && startWid > 0 && startHgt > 0)
      this.scale(targetNode, node.width / startWid, node.height / startHgt);
  }
}
