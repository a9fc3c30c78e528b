import { clock, type Timer } from '../../engine';
import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';

/** Milliseconds between the last message and the redraw of a list. */
const LATE = 500;

/** Base of the icon lists on the main screens. Messages come in bursts, so a list is redrawn once after each burst. */
export class LateRefreshEntity<V extends EntityView> extends Entity<V> {
  override isOcclusion = false;
  override isUnique = false;

  private readonly _onceMap = new Map<() => void, Timer>();

  override onDestroy(): void {
    for (const timer of this._onceMap.values()) timer.stop();
    this._onceMap.clear();
  }

  protected _onceCallFunc(refresh: () => void): void {
    this._onceMap.get(refresh)?.stop();
    const run = (): void => {
      this._onceMap.delete(refresh);
      refresh.call(this);
    };
    this._onceMap.set(refresh, clock.after(LATE, run));
  }
}
