import { ClipPlayer, clock, type Timer } from '../../engine';
import { Switch } from '../../launcher/Switch';
import { regClassNameSign } from '../ecs/classSigns';
import { Entity } from '../ecs/Entity';
import { PathDefine } from '../loader/PathDefine';

/** Milliseconds until the player sees that he waits: most answers are there before. */
const PATIENCE = 600;

/**
 * Keeps touches back while a request of the player's is under way, so that two taps don't pay twice. It stands from the
 * start to the restart, and hides by itself.
 */
@regClassNameSign('NetLoadingEntity')
export class NetLoadingEntity extends Entity {
  override prefabPath = PathDefine.uiHead.loading.netLoading_prefab;
  override isOcclusion = false;
  /** By message id: how many wait. */
  private readonly _msgMap = new Map<number, number>();
  private _picture: Timer | null = null;

  get isWaiting(): boolean {
    return this._msgMap.size > 0;
  }

  override onEnter(): void {
    this.setActive(this.isWaiting);
  }

  addAwaitPsc(msgId: number): void {
    const isFirst = !this.isWaiting;
    this._msgMap.set(msgId, (this._msgMap.get(msgId) ?? 0) + 1);
    if (!isFirst) return;
    this.setActive(true);
    this._picture = clock.after(Switch.WAIT ? 0 : PATIENCE, () => this.#turn(true));
  }

  /** The request has ended, answered or given up. What the screens make of it comes first, also a next request. */
  delAwaitPsc(msgId: number): void {
    clock.after(0, () => this.#end(msgId));
  }

  override onDestroy(): void {
    this._picture?.stop();
    super.onDestroy();
  }

  #end(msgId: number): void {
    const left = (this._msgMap.get(msgId) ?? 0) - 1;
    if (left > 0) this._msgMap.set(msgId, left);
    else this._msgMap.delete(msgId);
    if (this.isWaiting || this.destroyed) return;
    this._picture?.stop();
    this.#turn(false);
    this.setActive(false);
  }

  #turn(isSeen: boolean): void {
    const picture = this.node.find('UI');
    if (!picture) return;
    picture.active = isSeen;
    if (isSeen) picture.find('cm_loading')?.getComponent(ClipPlayer)?.play();
  }
}
