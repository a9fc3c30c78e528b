/*
 * Shows one of two rankings, chosen by tab, and loads it in pages of six as the player nears the
 * end. Choosing a tab clears the rows and starts again from offset 0, while the player's own row
 * is updated separately. `rows` and `_sendAdd` are shared by drawing and loading.
 */
import { RankTid } from '../../base/RankTid';
import { component, type List } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameModel } from '../../models/GameModel';
import type { RankedRow } from '../../social/ranking/RankDefine';
import type { UIBtnScaleType } from '../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../ui/controls/UIBtnTab';
import { UIArenaPeakRankItem } from './UIArenaPeakRankItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakRankMain': UIArenaPeakRankMain;
  }
}

/** By tab: those who play on this server, and all. */
const RANKINGS = [RankTid.R21, RankTid.R22] as const;
/**
 * Both the index of the tab and the position in `RANKINGS`, so the two orders must agree.
 */
const ALL = 1;
const PAGE = 6;

/** Both rankings of the peak arena with the player's own place, for any screen. */
@component('arenaPeak/UIArenaPeakRankMain')
export class UIArenaPeakRankMain extends BaseComponent {
  uiRankItem!: UIArenaPeakRankItem;
  uiBtnTab!: UIBtnTab;
  uiBtnScale!: UIBtnScaleType[];
  rankList!: List;

  private rows: RankedRow[] = [];
  private _isAllServerRank = true;
  private _selectIndex = 0;
  /** The next page is on its way, or there is none. */
  private _sendAdd = false;
  private readonly pages = new Newest(this);

  override onLoad(): void {
    this.uiBtnTab.setClicksEvent(this.uiBtnScale, this.onClickBtnRank, this);
    this.rankList.renderEvent = (node, i) => {
      const row = this.rows[i];
      // The list keeps its old row count until a new page arrives, so a row may be drawn that has
      // no data yet.
      if (row) node.getComponent(UIArenaPeakRankItem)!.updateData(row, this.rankTid);
      // Only the last loaded row asks for more: with 6 rows, indices 0 to 4 return here and 5 goes
      // on.
      if (i <= this.rows.length - 2 || this._sendAdd) return;
      this._sendAdd = true;
      void this.askPage();
    };
  }

  override start(): void {
    this.uiBtnTab.selectBtn(ALL);
  }

  onClickBtnRank(index: number): void {
    // Must be set before `updateRankData`, whose requests read it through `rankTid`.
    this._isAllServerRank = index === ALL;
    this.updateRankData(index);
  }

  /** Reads the ranking anew. */
  updateRankData(index = this._selectIndex): void {
    this._selectIndex = index;
    this.rows = [];
    this._sendAdd = true;
    void this.askPage();
    void this.uiRankItem.updateRankId(this.rankTid);
  }

  private get rankTid(): RankTid {
    return RANKINGS[this._isAllServerRank ? ALL : 0];
  }

  private async askPage(): Promise<void> {
    const isNewest = this.pages.begin();
    const page = await GameModel.inst.MRank.getRankPlayerInfos(this.rankTid, this.rows.length, PAGE);
    // Without this check, a late answer for one tab could add its rows to the other's.
    if (!isNewest()) return;
    this.rows.push(...page);
    // A page of 4 is the last one. A full page of 6 allows another request, even if that one
    // brings nothing.
    this._sendAdd = page.length < PAGE;
    this.rankList.numItems = this.rows.length;
  }
}
