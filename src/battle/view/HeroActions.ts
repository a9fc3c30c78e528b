const FRAMES = 3;
const AT_ONCE = 10;

/** Spreads the many changes of animations: a few of them run every third frame, in their order. */
export class HeroActions {
  private _heroActionFunList: (() => void)[] = [];
  private _actionIndex = 0;

  push(action: (() => void) | null | undefined): void {
    if (action) this._heroActionFunList.push(action);
  }

  update(): void {
    if (++this._actionIndex % FRAMES !== 0 || this._heroActionFunList.length === 0) return;
    for (const action of this._heroActionFunList.splice(0, AT_ONCE)) action();
  }

  clear(): void {
    this._heroActionFunList = [];
  }
}
