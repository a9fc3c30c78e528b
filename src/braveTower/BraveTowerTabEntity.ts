/*
 * Runs a tabbed panel for one tower, given by its aid: a ranking that loads page by page, a list
 * of rewards, and the player's own row and reward. The view reports tab changes and requests for
 * more rows through two callbacks set in onInit, and this class answers by fetching data and
 * handing it back to the view. The ranking tab keeps its rows, a flag that says whether more may
 * follow, and a guard against late replies. The player's own part is fetched once, apart from the
 * tabs.
 */
import { RankTid } from '../base/RankTid';
import { SysDefine } from '../base/SysDefine';
import { Newest } from '../framework/common/Newest';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { regInterfaceSign } from '../framework/ecs/interfaceSigns';
import { IS_ENTITY_NULL_OR_DESTROY } from '../framework/ecs/isGone';
import { PathDefine } from '../framework/loader/PathDefine';
import { GameModel } from '../models/GameModel';
import { emptyRow, type RankedRow } from '../social/ranking/RankDefine';
import { TowerTab, type UIBraveTowerTab } from './UIBraveTowerTab';

/** Who has come how far in a brave tower, and what places bring at its end. */
@BindSys(SysDefine.BraveTowerTabEntity)
@regClassNameSign('BraveTowerTabEntity')
@regInterfaceSign('IS_IBind')
export class BraveTowerTabEntity extends Entity<UIBraveTowerTab, readonly [aid: number, tab: TowerTab]> {
  override prefabPath = PathDefine.uiHead.braveTower.braveTowerTab_prefab;
  override isOcclusion = false;

  /** Rows a page. */
  private readonly onceAddNum = 20;
  /**
   * Cleared by a page that is not full, which ends the loading until the ranking tab is shown
   * again.
   */
  private enableAddData = true;
  private ranks: RankedRow[] = [];
  private readonly pages = new Newest(this);

  /**
   * Both callbacks are set before a tab is selected, so a call that the selection makes to them is
   * not lost.
   */
  override onInit(): void {
    const { view, param } = this;
    view.onShowTab = (tab) => this.showTab(tab);
    view.onAddData = (offset) => void this.loadPage(offset);
    view.selectTab(param[1]);
    void this.showOwn(param[0]);
  }

  private async showOwn(aid: number): Promise<void> {
    const { MBraveTower } = GameModel.inst;
    // Asked for together and drawn together: when one of the two fails, neither is shown.
    const [reward, row] = await Promise.all([MBraveTower.getMyRewardData(aid), MBraveTower.getMyRank(aid)]);
    // The panel may have been closed during the wait, and its view must not be touched then.
    if (IS_ENTITY_NULL_OR_DESTROY(this)) return;
    this.view.myReward.updateData(reward);
    // A player without a place still gets a row, an empty one made with 0.
    this.view.myRank.updateData(row ?? emptyRow(0), true);
  }

  private showTab(tab: TowerTab): void {
    if (tab === TowerTab.rewards)
      return this.view.updateRewards(GameModel.inst.MBraveTower.getRewardListData(this.param[0]));
    // Must come before the load: a short page seen earlier would have left the flag off, and the
    // list would stay empty.
    this.enableAddData = true;
    void this.loadPage(0);
  }

  private async loadPage(offset: number): Promise<void> {
    // Offset 0 starts the list afresh, so rows of an earlier visit are not doubled.
    if (offset === 0) this.ranks = [];
    if (!this.enableAddData) return;
    const { onceAddNum } = this;
    const isNewest = this.pages.begin();
    const page = await GameModel.inst.MRank.getRankPlayerInfos(
      RankTid.R42,
      offset,
      onceAddNum,
      this.param[0],
    );
    // A newer request has begun meanwhile. Adding this page would mix its rows into a list that
    // was since reset, or add them twice.
    if (!isNewest()) return;
    // Exactly 20 rows mean that more may follow. With 40 players in all, a third request comes
    // back empty and ends it.
    this.enableAddData = page.length === onceAddNum;
    this.ranks.push(...page);
    const { length } = this.ranks;
    // Fills a short list up to one page: with 7 rows, 13 empty ones made with 8 to 20 follow. From
    // 20 rows on, none are added.
    const free = Array.from({ length: Math.max(0, onceAddNum - length) }, (_, i) => emptyRow(length + i + 1));
    this.view.updateRanks([...this.ranks, ...free]);
  }
}
