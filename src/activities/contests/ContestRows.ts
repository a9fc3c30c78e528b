import type { RankTid } from '../../base/RankTid';
import { Newest } from '../../framework/common/Newest';
import type { Entity } from '../../framework/ecs/Entity';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';

type RankRecord = Rec<'RankRecord'>;

/** A row of a contest's ranking; a place that nobody has taken has no player. */
export interface ContestEntry {
  RankPlayer: RankRecord;
  playerIntro?: PlayerIntro;
}

const PAGE = 20;
const NOBODY = -1;

/** The places of one contest, loaded page by page as a list shows them. */
export class ContestRows {
  /** With free places after the last one who is on it. */
  rankDatas: readonly ContestEntry[];

  private readonly rankMap = new Map<number, RankRecord>();
  private readonly playHeadMap = new Map<number, PlayerIntro>();
  private readonly requests: Newest;
  private enableAddData = true;
  private send = false;

  /** A list never shows fewer than `least` places. */
  constructor(
    private readonly rankId: RankTid,
    private readonly aid: number,
    private readonly least: number,
    owner: Entity,
    private readonly onChange: () => void,
  ) {
    this.requests = new Newest(owner);
    this.rankDatas = this.listData();
  }

  /** A list draws that entry: one of the last two asks for more. */
  drawn(index: number): void {
    if (index > this.rankDatas.length - 3 && this.enableAddData && !this.send)
      void this.load(this.rankMap.size);
  }

  /** From the first place on, also while a page is on its way; what was there stays until the new ones come. */
  reload(): Promise<void> {
    return this.load(0);
  }

  private async load(offset: number): Promise<void> {
    this.send = true;
    const isNewest = this.requests.begin();
    const { MRank, MPInfo } = GameModel.inst;
    const reply = await MRank.sendRankInfo(this.rankId, offset, PAGE, this.aid);
    if (!isNewest()) return;
    const players = reply?.code === 0 ? reply.sMsg?.players : undefined;
    const intros = await MPInfo.loadPlayerIntros((players ?? []).map(({ playerId }) => playerId));
    if (!isNewest()) return;
    this.send = false;
    // At its limit a ranking answers nothing at all; after a refusal one may ask again.
    this.enableAddData = reply !== undefined && (players === undefined || players.length === PAGE);
    if (!players) return;
    if (offset === 0) this.rankMap.clear();
    for (const row of players) this.rankMap.set(row.rank, row);
    for (const [id, intro] of intros) this.playHeadMap.set(id, intro);
    this.rankDatas = this.listData();
    this.onChange();
  }

  private listData(): ContestEntry[] {
    const length = Math.max(this.rankMap.size, this.least);
    return Array.from({ length }, (_, at) => {
      const RankPlayer = this.rankMap.get(at + 1) ?? { playerId: NOBODY, v1: NOBODY, rank: at + 1 };
      return { RankPlayer, playerIntro: this.playHeadMap.get(RankPlayer.playerId) };
    });
  }
}
