import type { RankTid } from '../../../base/RankTid';
import { isValid, type List, type SceneNode } from '../../../engine';
import { Newest } from '../../../framework/common/Newest';
import { Pages } from '../../../framework/common/Pages';
import { GameModel } from '../../../models/GameModel';
import type { Rec } from '../../../net/schema/fields';

type RankRecord = Rec<'RankRecord'>;
type DrawListItem<Ex> = (node: SceneNode, index: number, record: RankRecord, exData?: Ex) => void;
type DrawOwn<Ex> = (node: SceneNode, record: RankRecord, exData?: Ex) => void;
/** Loads additional data for records; the result is indexed by player. */
type GenExData<Ex> = (records: readonly RankRecord[]) => Promise<ReadonlyMap<number, Ex>>;

/**
 * Fills the list of any screen with a ranking, page by page, and draws the player's own place. If rows need more than
 * the server's record, `setGenExDataCb` loads it for each page.
 *
 * ```ts
 * this.binder = new RankBinder<PlayerIntro>()
 *   .setRankTid(RankTid.R5)
 *   .setEndIdx(19)
 *   .setList(view.list)
 *   .setGenExDataCb((records) => MPInfo.loadPlayerIntros(records.map(({ playerId }) => playerId)))
 *   .setListItemRender((node, index, record, intro) => { … });
 * void this.binder.refresh();
 * ```
 */
export class RankBinder<Ex = unknown> {
  private rankTid?: RankTid;
  private list: List | null = null;
  private drawItem: DrawListItem<Ex> | null = null;
  private startIdx = 0;
  private endIdx = -1;
  private genExData: GenExData<Ex> | null = null;
  private myNode: SceneNode | null = null;
  private drawOwn: DrawOwn<Ex> | null = null;

  private readonly exData = new Map<number, Ex>();
  private readonly pages = new Pages<RankRecord>(
    undefined,
    10,
    (from, count) => this.ask(from, count),
    () => {
      if (isValid(this.list)) this.list.numItems = this.pages.rows.length;
    },
  );
  private readonly own = new Newest();

  setRankTid(rankTid: RankTid): this {
    this.rankTid = rankTid;
    return this;
  }

  /** Number of rows per request. */
  setSingleLimit(limit: number): this {
    this.pages.size = limit;
    return this;
  }

  setList(list: List): this {
    this.list = list;
    if (isValid(list)) list.renderEvent = (node, index) => this.render(node, index);
    return this;
  }

  setListItemRender(draw: DrawListItem<Ex>): this {
    this.drawItem = draw;
    return this;
  }

  /** Skips a number of places at the top. */
  setStartIdx(index: number): this {
    this.startIdx = index;
    return this;
  }

  /** The last row of the list, counted from 0; -1 shows all. */
  setEndIdx(index: number): this {
    this.endIdx = index;
    return this;
  }

  setGenExDataCb(gen: GenExData<Ex>): this {
    this.genExData = gen;
    return this;
  }

  setMyRankNode(node: SceneNode): this {
    this.myNode = node;
    return this;
  }

  setMyRankRender(draw: DrawOwn<Ex>): this {
    this.drawOwn = draw;
    return this;
  }

  /** Loads the next page, then the own place. */
  async refresh(): Promise<void> {
    await this.pages.next();
    void this.loadOwn();
  }

  /** Loads everything again, even while a page is loading. */
  async reload(): Promise<void> {
    await this.pages.reload();
    void this.loadOwn();
  }

  private render(node: SceneNode, index: number): void {
    const record = this.pages.rows[index];
    if (record) this.drawItem?.(node, index, record, this.exData.get(record.playerId));
    this.pages.drawn(index);
  }

  private async ask(from: number, count: number): Promise<RankRecord[]> {
    const room = this.endIdx < 0 ? count : this.endIdx + 1 - from;
    if (typeof this.rankTid !== 'number' || room <= 0) return [];
    const page = await GameModel.inst.MRank.getRankInfo(this.rankTid, this.startIdx + from, count);
    const kept = page.slice(0, room);
    if (kept.length > 0) await this.addExData(kept);
    return kept;
  }

  private async addExData(records: readonly RankRecord[]): Promise<void> {
    for (const [playerId, data] of (await this.genExData?.(records)) ?? []) this.exData.set(playerId, data);
  }

  private async loadOwn(): Promise<void> {
    if (typeof this.rankTid !== 'number') return;
    const isNewest = this.own.begin();
    const record = await GameModel.inst.MRank.getRankPly(this.rankTid);
    if (!record || !isNewest()) return;
    await this.addExData([record]);
    if (isNewest() && isValid(this.myNode))
      this.drawOwn?.(this.myNode, record, this.exData.get(record.playerId));
  }
}
