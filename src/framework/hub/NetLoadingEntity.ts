import { ClipPlayer, clock, type Timer } from '../../engine';
import { Switch } from '../../launcher/Switch';
import { regClassNameSign } from '../ecs/classSigns';
import { Entity } from '../ecs/Entity';
import { PathDefine } from '../loader/PathDefine';

/** Milliseconds until the player sees that he waits: most answers and screens are there before. */
const PATIENCE = { answer: 600, screen: 300 };
/**
 * Milliseconds for which a second tap waits at most for the screen that the answer to the first one opens. Without the
 * reward in sight he takes or buys the same once more.
 */
const LONGEST_HOLD = { screen: 600, reward: 5000 };

/**
 * Keeps touches back while a request of the player's is under way, so that two taps don't pay twice, and shows that he
 * waits, also for a screen. It stands from the start to the restart, and hides by itself.
 */
@regClassNameSign('NetLoadingEntity')
export class NetLoadingEntity extends Entity {
  override prefabPath = PathDefine.uiHead.loading.netLoading_prefab;
  override isOcclusion = false;
  /** By message id: how many wait. */
  private readonly _msgMap = new Map<number, number>();
  /** Screens that the player has asked for. */
  private _openings = 0;
  /** Those among them that an answer has just opened, and what else nobody may touch. */
  private _held = 0;
  private _picture: Timer | null = null;

  get isWaiting(): boolean {
    return this._msgMap.size > 0;
  }

  override onInit(): void {
    // Whoever taps meanwhile sees at once why nothing happens.
    this.node?.find('shield')?.on('touch-start', () => this.turn(true), this);
  }

  override onEnter(): void {
    this.refresh();
  }

  addAwaitPsc(msgId: number): void {
    this._msgMap.set(msgId, (this._msgMap.get(msgId) ?? 0) + 1);
    this.refresh();
  }

  /** Touches wait until the work has ended. What the game asks the server meanwhile keeps nobody waiting. */
  async holdFor<T>(work: () => Promise<T>): Promise<T> {
    this._held++;
    this.refresh();
    try {
      return await work();
    } finally {
      clock.after(0, () => this.letGo());
    }
  }

  /** The request has ended, answered or given up. What the screens make of it comes first, also a next request. */
  delAwaitPsc(msgId: number): void {
    clock.after(0, () => this.end(msgId));
  }

  /**
   * Touches go on: a screen that takes long must not keep the player from the others. Only what an answer opens holds
   * them back for a moment, or the second of two quick taps buys once more below a reward that isn't there yet.
   */
  async showOpening(opening: Promise<unknown>, isReward = false): Promise<void> {
    if (isReward) void this.hold(opening, LONGEST_HOLD.reward);
    // What opens after it waits behind it.
    else if (this.isWaiting && this._openings === 0) void this.hold(opening, LONGEST_HOLD.screen);
    this._openings++;
    this.refresh(PATIENCE.screen);
    await opening.catch(() => {});
    this._openings--;
    this.refresh();
  }

  override onDestroy(): void {
    this._picture?.stop();
    super.onDestroy();
  }

  private async hold(opening: Promise<unknown>, longest: number): Promise<void> {
    this._held++;
    await Promise.race([opening.catch(() => {}), clock.sleep(longest)]);
    this.letGo();
  }

  private letGo(): void {
    this._held--;
    this.refresh();
  }

  private end(msgId: number): void {
    const left = (this._msgMap.get(msgId) ?? 0) - 1;
    if (left > 0) this._msgMap.set(msgId, left);
    else this._msgMap.delete(msgId);
    this.refresh();
  }

  private refresh(patience = PATIENCE.answer): void {
    if (this.destroyed || !this.node) return;
    const isHeld = this.isWaiting || this._held > 0;
    const isBusy = isHeld || this._openings > 0;
    this.node.find('shield')!.active = isHeld;
    if (isBusy) this._picture ??= clock.after(Switch.WAIT ? 0 : patience, () => this.turn(true));
    else {
      this._picture?.stop();
      this._picture = null;
      this.turn(false);
    }
    this.setActive(isBusy);
  }

  private turn(isSeen: boolean): void {
    const picture = this.node?.find('UI');
    if (!picture || picture.active === isSeen) return;
    picture.active = isSeen;
    if (isSeen) picture.find('cm_loading')?.getComponent(ClipPlayer)?.play();
  }
}
