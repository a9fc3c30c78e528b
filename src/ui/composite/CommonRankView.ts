import type { List, SceneNode } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import type { Entity } from '../../framework/ecs/Entity';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import { UtilUI } from './UtilUI';

type DrawRow = (row: SceneNode, isSelf: boolean, rank: number, value: number, playerId: number) => void;

/**
 * Shows a ranking in a list, page by page as the player scrolls, and the player's own place beside it.
 *
 * ```ts
 * this.ranking.setInitDatas(list, ownPlace, (row, isSelf, rank, value, playerId) => { … }, this);
 * this.ranking.setRankType(RankTid.R1);
 * ```
 */
export class CommonRankView {
  /** Entries a request. */
  maxSendCount = 20;
  /** Rows of the list, also while there are fewer entries; 0 shows as many as have come. */
  maxShowCount = 100;
  selfNode: SceneNode | null = null;
  /** Says that nobody is in the ranking yet. */
  nothing: SceneNode | null = null;

  private _ranks: Rec<'RankRecord'>[] = [];
  private rankType = 0;
  private list!: List;
  private selfParent: SceneNode | null = null;
  private drawRow!: DrawRow;
  private requests!: Newest;
  /** Of the ranking that is on show. */
  private isNewest = (): boolean => false;
  private isReady = false;
  /** The first entry of the page that is on its way; -1 for none. */
  private awaited = -1;

  setInitDatas(list: List, selfParent: SceneNode | null, drawRow: DrawRow, owner: Entity): void {
    Object.assign(this, { list, selfParent, drawRow, requests: new Newest(owner) });
  }

  /** Shows a ranking from its first place on. */
  setRankType(type: number): void {
    this.rankType = type;
    void this.initView();
  }

  /** Asks for it anew. */
  async initView(): Promise<void> {
    if (!this.isReady) this.prepare();
    const isNewest = this.requests.begin();
    this.isNewest = isNewest;
    this._ranks = [];
    this.awaited = -1;
    await this.loadPage(0);
    if (this.selfNode === null || !isNewest()) return;
    const own = await GameModel.inst.MRank.getRankPly(this.rankType);
    if (own && isNewest()) this.updateItem(this.selfNode, true, own.rank, own.v1, own.playerId);
  }

  updateItem(row: SceneNode, isSelf: boolean, rank: number, value: number, playerId: number): void {
    this.drawRow(row, isSelf, rank, value, playerId);
  }

  getViewList(): List {
    return this.list;
  }

  getViewSelfNode(): SceneNode | null {
    return this.selfParent;
  }

  private prepare(): void {
    this.isReady = true;
    this.list.renderEvent = (row, i) => this.render(row, i);
    if (this.selfParent) this.selfNode = UtilUI.cloneListItemToNode(this.list, this.selfParent);
  }

  private render(row: SceneNode, i: number): void {
    const entry = this._ranks[i];
    this.updateItem(row, false, entry?.rank ?? i + 1, entry?.v1 ?? 0, entry?.playerId ?? 0);
    const isLast = (i + 1) % this.maxSendCount === 0;
    if (entry && isLast) void this.loadPage((i + 1) / this.maxSendCount);
  }

  /** Only the next one. */
  private async loadPage(page: number): Promise<void> {
    const { _ranks: ranks, isNewest } = this;
    const first = page * this.maxSendCount;
    if (this.awaited === first || ranks.length !== first) return;
    this.awaited = first;
    const answer = await GameModel.inst.MRank.getRankInfo(this.rankType, first, this.maxSendCount);
    if (!isNewest()) return;
    this.awaited = -1;
    const entries = answer.filter(({ rank }) => rank > 0);
    if (this.nothing) this.nothing.active = ranks.length + entries.length === 0;
    // The last row would be drawn again, and ask again.
    if (page > 0 && entries.length === 0) return;
    ranks.push(...entries);
    this.list.numItems = this.maxShowCount > 0 ? this.maxShowCount : ranks.length;
  }
}
