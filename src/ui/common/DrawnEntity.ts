import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';

/** A screen that draws its parameter once, and again when it is opened with a new one while it is still open. */
export abstract class DrawnEntity<V extends EntityView, P> extends Entity<V, P> {
  /** Whether the screen shows its newest parameter. */
  protected isDrawn = false;

  override takeParam(param: P): void {
    super.takeParam(param);
    this.isDrawn = false;
  }

  override onEnable(): void {
    if (this.isDrawn) return;
    this.isDrawn = true;
    this.draw(this.param);
  }

  protected abstract draw(param: P): void;
}
