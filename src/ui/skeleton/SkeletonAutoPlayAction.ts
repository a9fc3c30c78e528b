import { component, Skeleton } from '../../engine';
import { ActionType } from '../../battle/engine/defs/DuelEnums';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    SkeletonAutoPlayAction: SkeletonAutoPlayAction;
  }
}

/** Makes the figure on its node play a list of actions in an endless loop. */
@component('SkeletonAutoPlayAction')
export class SkeletonAutoPlayAction extends BaseComponent {
  actionList: ActionType[] = [];

  /** Actions of the list that have not started yet. */
  private left = 0;

  override start(): void {
    const skeleton = this.node.getComponent(Skeleton);
    if (skeleton === null) return;
    skeleton.events.on('start', () => --this.left === 0 && this.queue(skeleton), this);
    this.queue(skeleton);
  }

  /** Queues all actions that the figure has. */
  private queue(skeleton: Skeleton): void {
    const queued = this.actionList.filter((action) => skeleton.addAnimation(0, ActionType[action], false));
    this.left = queued.length;
  }
}
