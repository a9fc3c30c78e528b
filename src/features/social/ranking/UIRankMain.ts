import type { RankTid } from '../../../base/RankTid';
import { component, type Label, type List, type SceneNode, Widget } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { GameModel } from '../../../models/GameModel';
import type { StateView } from '../../../ui/display/StateView';
import type { RankedRow } from './RankDefine';
import { UIRankItem } from './UIRankItem';

declare global {
  interface Components {
    'Rank/UIRankMain': UIRankMain;
  }
}

/** Space above and below the list, each without and with the content that can be there. */
const ABOVE = [46, 124] as const;
const BELOW = [10, 146] as const;

/** A ranking with the player's own row, and buttons for related rankings. */
@component('Rank/UIRankMain')
export class UIRankMain extends EntityView {
  /** 0 with the own row, 1 with the own row and sub-tabs, 2 with neither, 3 with sub-tabs only. */
  rootState!: StateView;
  list!: List;
  tabBtnLayout!: SceneNode;
  /** The headings of the columns. */
  rankerName!: Label;
  valueInfo!: Label;
  uiRankItem!: UIRankItem;

  /** Called with the index of each row that is drawn; set by the entity. */
  onDrawn: (index: number) => void = () => {};

  private hasTabs = false;
  private hasMy = true;
  private rankTid!: RankTid;
  private rows: readonly RankedRow[] = [];
  private isCross = false;

  override onLoad(): void {
    this.list.renderEvent = (node, i) => {
      node.getComponent(UIRankItem)!.updateData(this.rankTid, this.rows[i], false, this.isCross);
      this.onDrawn(i);
    };
  }

  setTabState(hasTabs: boolean): void {
    this.hasTabs = hasTabs;
    this.updateState();
  }

  setMyState(hasMy: boolean): void {
    this.hasMy = hasMy;
    this.updateState();
  }

  updateInitView(rankTid: RankTid): void {
    const { MRank } = GameModel.inst;
    this.valueInfo.text = MRank.getRankDesTitle(rankTid);
    this.rankerName.text = MRank.getRankerDesTitle(rankTid);
  }

  updateListData(rankTid: RankTid, rows: readonly RankedRow[], isCross: boolean): void {
    Object.assign(this, { rankTid, rows, isCross });
    this.list.numItems = rows.length;
  }

  updateSelfData(rankTid: RankTid, row: RankedRow | null, isCross: boolean): void {
    this.uiRankItem.updateData(rankTid, row, true, isCross);
  }

  private updateState(): void {
    const { hasTabs, hasMy } = this;
    if (hasMy) this.rootState.CurState = hasTabs ? 1 : 0;
    else this.rootState.CurState = hasTabs ? 3 : 2;
    const place = this.list.node.getComponent(Widget)!;
    place.top = ABOVE[hasTabs ? 1 : 0];
    place.bottom = BELOW[hasMy ? 1 : 0];
    place.align();
  }
}
