/** A screen, a component or a node: something that tells whether it has been closed. */
type Owner = { readonly destroyed?: boolean } | { readonly valid: boolean };

/**
 * Lets only the newest request draw. A list asks again when the player taps another tab, reloads or scrolls; answers may
 * come in any order, and the screen may have closed by then. Each part that is drawn separately needs its own instance:
 *
 * ```ts
 * private readonly rows = new Newest(this);
 *
 * async showRanking(rankTid: RankTid): Promise<void> {
 *   const isNewest = this.rows.begin();
 *   const rows = await GameModel.inst.MRank.getRankPlayerInfos(rankTid, 0, 10);
 *   if (isNewest()) this.view.updateListData(rows);
 * }
 * ```
 */
export class Newest {
  private count = 0;

  /** Without an owner, a request only becomes outdated by a newer one. */
  constructor(private readonly owner?: Owner) {}

  /**
   * Starts a request and makes all earlier ones outdated. The returned function tells
   * whether it is still the newest: call it after every `await`.
   */
  begin(): () => boolean {
    const own = ++this.count;
    return () => own === this.count && !isOver(this.owner);
  }

  /** Makes the running request outdated without starting a new one. */
  cancel(): void {
    this.count++;
  }
}

function isOver(owner: Owner | undefined): boolean {
  if (owner === undefined) return false;
  return 'valid' in owner ? !owner.valid : (owner.destroyed ?? true);
}
