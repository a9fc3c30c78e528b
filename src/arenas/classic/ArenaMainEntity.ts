/*
 * Runs the arena screen: its buttons, the season's countdown and a ranking that grows page by
 * page. `reload` empties the ranking and asks for the first page; after that, rows drawn near the
 * list's end make `loadPage` fetch more. Pages, the players' intros and the player's own row
 * arrive asynchronously, so after these waits the code asks `isNewest` before it touches shared
 * state or the view. The countdown runs apart from this, between `onEnable` and `onDisable`.
 */
import { TeamType } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import { ShopType } from '../../commerce/ShopDefine';
import { clock, type Timer } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import type { Message } from '../../framework/ecs/Message';
import { getSettleTime } from '../../framework/helpers/Arena';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { ArenaMainView } from './ArenaMainView';
import { ArenaRankItem } from './ArenaRankItem';

const PAGE = 10;
/** They stand on pedestals, not in the list. */
const FIRST = 3;
/** So near to its end the list asks for more. */
const NEAR_END = 3;
const SECOND = 1000;

/** The arena: who leads, how long the season lasts, and the ways to fight. */
@BindSys(SysDefine.S25)
@regClassNameSign('ArenaMainEntity')
@regInterfaceSign('IS_IBind')
export class ArenaMainEntity extends Entity<ArenaMainView> {
  override prefabPath = PathDefine.uiHead.arena.arenaMain_prefab;

  /**
   * Ordered from the first place without gaps, as its length is the offset of the next request.
   * Indices 0 to 2 belong to the pedestals, and row i of the list shows index i + 3.
   */
  private _ranks: Rec<'RankRecord'>[] = [];
  private _playerMap = new Map<number, PlayerIntro>();
  /** There may be more rows. */
  private _bSend = true;
  private countdown: Timer | null = null;
  private isSending = false;
  private readonly pages = new Newest(this);

  override onInit(): void {
    const { view } = this;
    // With 10 ranks loaded the list has 7 rows, so drawing row 4, 5 or 6 asks for the next page.
    // Several rows may ask in a row; `loadPage` ignores the calls while a request is under way.
    view.rankList.renderEvent = (node, i) => {
      this.draw(node.getComponent(ArenaRankItem)!, i + FIRST);
      if (i >= view.rankList.numItems - NEAR_END) void this.loadPage();
    };
    view.clickReward = () => this.open(SysDefine.ArenaReward);
    view.clickShop = () => this.open(SysDefine.S13, [ShopType.ArenaShop]);
    view.clickDef = () => this.editDefence();
    view.clickChallenge = () => this.open(SysDefine.ArenaChallenge);
    view.clickRecord = () => this.open(SysDefine.ArenaRecord);
    view.clickHelp = () => Global.showTipId(Strings.s2220025);
  }

  override onEnter(): void {
    this.reload();
  }

  /**
   * Stopping first keeps a second timer from running beside the old one. The direct `tick` shows
   * the time at once instead of a second later.
   */
  override onEnable(): void {
    this.stopClock();
    this.countdown = clock.every(SECOND, () => this.tick());
    this.tick();
  }

  override onDisable(): void {
    this.stopClock();
  }

  @BindIdArray([PSC.PushArenaInfo, PSC.ArenaChallenge])
  protected _recvMsg({ code }: Message): void {
    // An answer with another code leaves the ranking as it is.
    if (code === 0) this.reload();
  }

  private open(sysId: number, param?: unknown): void {
    void GameMgr.inst.sendMsgToCreater(sysId, param, this.parent);
  }

  /** The line-up stays open: a team is saved, nobody fights. */
  private editDefence(): void {
    this.open(SysDefine.EmbattleMain, {
      sysId: SysDefine.S25,
      ttype: TeamType.Def,
      title: TextLanguage.getText(Strings.s30025),
      startBtnTxt: TextLanguage.getText(Strings.s2220009),
      onClickStart: () => {
        Global.showTipId(Strings.s2220024);
        return false;
      },
    });
  }

  // ---------------------------------------------------------------- the season's end

  private tick(): void {
    // Settle time is in milliseconds, server time in seconds: 90500 becomes 90, and at server time
    // 88 there are 2 seconds left. Zero is still shown; the first negative value stops the clock,
    // so the request goes out once and not every second.
    const left = Math.floor(getSettleTime() / SECOND) - Global.getServerTime();
    if (left >= 0) return this.view.updateTime(left);
    this.stopClock();
    void GameModel.inst.MArena.sendReq();
  }

  private stopClock(): void {
    this.countdown?.stop();
    this.countdown = null;
  }

  // ---------------------------------------------------------------- the ranking

  private reload(): void {
    this.pages.cancel();
    // A load that has become outdated returns without clearing this flag, so it must be cleared
    // here, or the `loadPage` below would return at once.
    this.isSending = false;
    this._bSend = true;
    this._ranks = [];
    this._playerMap = new Map();
    this.redraw();
    void this.loadPage();
  }

  private async loadPage(): Promise<void> {
    if (!this._bSend || this.isSending) return;
    this.isSending = true;
    const isNewest = this.pages.begin();
    const { MRank, MPInfo } = GameModel.inst;
    const page = await MRank.getRankInfo(RankTid.R5, this._ranks.length, PAGE);
    if (!isNewest()) return;
    // Only an empty page ends the loading, not a short one. With 13 ranks the requests start at 0,
    // 10 and 13, and the third finds nothing.
    this._bSend = page.length > 0;
    const ranks = [...this._ranks, ...page];
    // Asks for the players of all pages so far, since the result replaces the whole map. After an
    // empty page nothing is asked and the old map stays.
    const intros = this._bSend && (await MPInfo.loadPlayerIntros(ranks.map(({ playerId }) => playerId)));
    if (!isNewest()) return;
    this._ranks = ranks;
    if (intros) this._playerMap = intros;
    // Cleared before the redraw, because rows drawn there may already need the next page.
    this.isSending = false;
    this.redraw();
    await this.drawOwn(isNewest);
  }

  private async drawOwn(isNewest: () => boolean): Promise<void> {
    const { MRank, MPInfo } = GameModel.inst;
    const own = await MRank.getRankPly(RankTid.R5);
    if (!own || !isNewest()) return;
    const intro = this._playerMap.get(own.playerId) ?? (await MPInfo.getPlayerIntro(own.playerId));
    if (isNewest()) this.view.myRank.updateView(own, intro);
  }

  private redraw(): void {
    this.view.r3.forEach((item, i) => this.draw(item, i));
    // With two ranks the difference would be -1, so the list gets 0 rows and the third pedestal is
    // drawn empty.
    this.view.rankList.numItems = Math.max(0, this._ranks.length - FIRST);
  }

  private draw(item: ArenaRankItem, i: number): void {
    const rank = this._ranks[i];
    if (rank) item.updateView(rank, this._playerMap.get(rank.playerId));
    else item.updateEmpty();
  }
}
