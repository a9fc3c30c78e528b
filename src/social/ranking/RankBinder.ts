import type { RankTid } from '../../base/RankTid';
import { isValid, type List, type SceneNode } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';

type RankRecord = Rec<'RankRecord'>;
type DrawListItem<Ex> = (node: SceneNode, index: number, record: RankRecord, exData?: Ex) => void;
type DrawOwn<Ex> = (node: SceneNode, record: RankRecord, exData?: Ex) => void;
/** By player. */
type GenExData<Ex> = (records: readonly RankRecord[]) => Promise<ReadonlyMap<number, Ex>>;

/**
 * Feeds a list of any screen with a ranking, page by page, and draws the player's own place. Rows may need more than the
 * server's record: `setGenExDataCb` loads it for a page at a time.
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
  private singleLimit = 10;
  private list: List | null = null;
  private drawItem: DrawListItem<Ex> | null = null;
  private startIdx = 0;
  private endIdx = -1;
  private genExData: GenExData<Ex> | null = null;
  private myNode: SceneNode | null = null;
  private drawOwn: DrawOwn<Ex> | null = null;

  private records: RankRecord[] = [];
  private exData = new Map<number, Ex>();
  private canSend = true;
  private isSending = false;
  private readonly pages = new Newest();
  private readonly own = new Newest();

  setRankTid(rankTid: RankTid): this {
    this.rankTid = rankTid;
    return this;
  }

  /** Rows a request. */
  setSingleLimit(limit: number): this {
    this.singleLimit = limit;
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

  /** Leaves out so many places at the top. */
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
    await this.loadPage();
    void this.loadOwn();
  }

  /** Starts over, also while a page is on its way. */
  reload(): Promise<void> {
    this.pages.cancel();
    this.isSending = false;
    this.canSend = true;
    this.records = [];
    this.exData = new Map();
    return this.refresh();
  }

  private render(node: SceneNode, index: number): void {
    const record = this.records[index];
    if (record) this.drawItem?.(node, index, record, this.exData.get(record.playerId));
    if (index === this.list!.numItems - 1) void this.loadPage();
  }

  private async loadPage(): Promise<void> {
    if (this.isSending || !this.canSend || typeof this.rankTid !== 'number') return;
    this.isSending = true;
    const isNewest = this.pages.begin();
    const from = this.startIdx + this.records.length;
    const page = await GameModel.inst.MRank.getRankInfo(this.rankTid, from, this.singleLimit);
    if (!isNewest()) return;
    const room = this.endIdx < 0 ? Infinity : this.endIdx + 1 - this.records.length;
    const added = page.slice(0, room);
    this.canSend = page.length > 0 && page.length < room;
    const exData = added.length > 0 ? await this.genExData?.(added) : undefined;
    if (!isNewest()) return;
    for (const [playerId, data] of exData ?? []) this.exData.set(playerId, data);
    this.records.push(...added);
    this.isSending = false;
    // A ranking that is empty by now must not show who stood in it.
    if ((added.length > 0 || this.records.length === 0) && isValid(this.list))
      this.list.numItems = this.records.length;
  }

  private async loadOwn(): Promise<void> {
    if (typeof this.rankTid !== 'number') return;
    const isNewest = this.own.begin();
    const record = await GameModel.inst.MRank.getRankPly(this.rankTid);
    if (!record || !isNewest()) return;
    const { playerId } = record;
    if (!this.exData.has(playerId) && this.genExData) {
      const data = (await this.genExData([record])).get(playerId);
      if (!isNewest()) return;
      if (data !== undefined) this.exData.set(playerId, data);
    }
    if (isValid(this.myNode)) this.drawOwn?.(this.myNode, record, this.exData.get(playerId));
  }
}
