import { RankTid } from '../../base/RankTid';
import { component, type List, type Prefab } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameModel } from '../../models/GameModel';
import { emptyRow, type RankedRow } from './RankDefine';
import { UIRankBaseItem } from './UIRankBaseItem';

declare global {
  interface Components {
    'Rank/UIRankContent': UIRankContent;
  }
}

/**
 * Fills a list with a ranking, page by page as the player scrolls, in any screen. The prefab names list, row and page size;
 * the screen says which ranking: `this.view.ranking.updateRankId(RankTid.R30, season)`.
 */
@component('Rank/UIRankContent')
export class UIRankContent extends BaseComponent {
  /** What rows are made from, unless the list has its own; the root carries a `UIRankBaseItem`. */
  rankItemPath: Prefab | null = null;
  rankId = RankTid.R22;
  rankList!: List;
  /** Rows a request. */
  onceShowNum = 6;
  /** Fills the first page with places that nobody has taken. */
  showNone = true;
  /** Asks by itself when it starts. */
  onLoadShow = true;
  /** So many places are left out at the top. */
  startRankNo = 0;

  private args?: number;
  private customBg = -1;
  private rows: RankedRow[] = [];
  private drawn: readonly RankedRow[] = [];
  /** The next page is on its way, or there is none. */
  private isStopped = false;
  private hasBegun = false;
  private readonly requests = new Newest(this);

  override onLoad(): void {
    if (this.rankItemPath) this.rankList.tmpPrefab = this.rankItemPath;
    this.rankList.renderEvent = (node, i) => {
      const row = this.drawn[i];
      if (row) node.getComponent(UIRankBaseItem)?.updateData(row, this.rankId, true, this.customBg);
      if (i < this.drawn.length - 1 || this.isStopped) return;
      this.isStopped = true;
      void this.sendMsg();
    };
  }

  override start(): void {
    if (this.onLoadShow && !this.hasBegun) this.reload();
  }

  updateRankId(rankTid: RankTid, args?: number, customBg = -1): void {
    this.rankId = rankTid;
    this.customBg = customBg;
    this.updateData(args);
  }

  /** Shows another season or activity of the same ranking, or the same one anew. */
  updateData(args?: number): void {
    this.args = args;
    this.reload();
  }

  /** Asks for the next page. */
  async sendMsg(): Promise<void> {
    const isNewest = this.requests.begin();
    const { rankId, onceShowNum, startRankNo, args } = this;
    const from = this.rows.length + startRankNo;
    const page = await GameModel.inst.MRank.getRankPlayerInfos(rankId, from, onceShowNum, args);
    if (!isNewest()) return;
    this.isStopped = page.length < onceShowNum;
    this.rows.push(...page);
    this.drawn = [...this.rows, ...this.freePlaces()];
    this.rankList.numItems = this.drawn.length;
  }

  private reload(): void {
    this.hasBegun = true;
    this.rows = [];
    this.isStopped = true;
    void this.sendMsg();
  }

  private freePlaces(): RankedRow[] {
    const { rows, startRankNo, onceShowNum } = this;
    if (!this.showNone || rows.length >= onceShowNum) return [];
    const first = rows.length + startRankNo + 1;
    return Array.from({ length: Math.max(0, onceShowNum - first + 1) }, (_, i) => emptyRow(first + i));
  }
}
