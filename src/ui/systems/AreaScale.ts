import type { SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

/** The base of components that scale another node when their own gets another size. */
export abstract class AreaScale extends BaseComponent {
  targetNode: SceneNode | null = null;
  /** The size of the own node at which the other has the scale 1; 0: the size that it loads with. */
  startWid = 0;
  startHgt = 0;

  override onLoad(): void {
    this.startWid ||= this.node.width;
    this.startHgt ||= this.node.height;
    this.node.on('size-changed', this.follow, this);
  }

  /** Both as shares of the size at the start. */
  protected abstract scale(target: SceneNode, width: number, height: number): void;

  private follow(): void {
    const { targetNode, startWid, startHgt, node } = this;
    if (targetNode?.valid && startWid > 0 && startHgt > 0)
      this.scale(targetNode, node.width / startWid, node.height / startHgt);
  }
}
