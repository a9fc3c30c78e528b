/** What a screen, a component or a node tells of its end. */
type Owner = { readonly destroyed?: boolean } | { readonly valid: boolean };

/**
 * Lets only the newest request draw. A list asks again when the player taps another tab, reloads or scrolls; answers may
 * come in any order, and the screen may have closed by then. One for each thing that is drawn by itself:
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

  /** Without an owner only a newer request ends an older one. */
  constructor(private readonly owner?: Owner) {}

  /** Whatever was asked before is of no interest from now on. Ask the result after every wait. */
  begin(): () => boolean {
    const own = ++this.count;
    return () => own === this.count && !isOver(this.owner);
  }

  /** What is under way no longer draws, and nothing new is asked. */
  cancel(): void {
    this.count++;
  }
}

function isOver(owner: Owner | undefined): boolean {
  if (owner === undefined) return false;
  return 'valid' in owner ? !owner.valid : (owner.destroyed ?? true);
}
