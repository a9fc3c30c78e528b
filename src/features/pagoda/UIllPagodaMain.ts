import { component, type List } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { EntityView } from '../../framework/ecs/EntityView';
import type { RankedRow } from '../social/ranking/RankDefine';
import type { AddPrefabComp } from '../../ui/systems/AddPrefabComp';
import { type FloorEntry, type FloorRow, FloorState } from './PagodaDefine';
import { UIllPagodaAction } from './UIllPagodaAction';
import { HEIGHTS, UIllPagodaItem } from './UIllPagodaItem';
import { UIllPagodaRank } from './UIllPagodaRank';

declare global {
  interface Components {
    'Pagoda/UIllPagodaMain': UIllPagodaMain;
  }
}

const [FOOT, FLOOR, BOX] = HEIGHTS;
const ROWS = [FOOT, ...Array<number>(9).fill(FLOOR), BOX];
/** Seconds of scrolling to the next floor, and the share of the view that stays free below it. */
const CLIMB = 1.5;
const BELOW = 0.3;

@component('Pagoda/UIllPagodaMain')
export class UIllPagodaMain extends EntityView {
  addPrefabAction!: AddPrefabComp;
  addPreRank!: AddPrefabComp;
  list!: List;

  data: readonly FloorRow[] = [];
  uiAction: UIllPagodaAction | null = null;
  uiRank: UIllPagodaRank | null = null;
  /** The screen's entity, which owns the resources of the boxes. */
  entity!: Entity;
  scrollEnded: () => void = () => {};
  onClickRank: () => void = () => {};
  /** Null until the server has answered. */
  private ranks: readonly RankedRow[] | null = null;

  override onLoad(): void {
    this.list.renderEvent = (row, i) =>
      row.getComponent(UIllPagodaItem)!.updateData(this.data[i] ?? null, false, this.entity);
    this.list.node.on('scroll-ended', () => this.scrollEnded(), this);
  }

  showActionView(next: () => FloorEntry | undefined): void {
    void this.addPrefabAction.addView(this.entity, this, (node) => {
      this.uiAction = node.getComponent(UIllPagodaAction);
      this.updateActionData(next());
    });
  }

  addRankView(): void {
    void this.addPreRank.addView(this.entity, this, (node) => {
      this.uiRank = node.getComponent(UIllPagodaRank)!;
      this.uiRank.onClickRank = () => this.onClickRank();
      if (this.ranks) this.uiRank.updateRankData(this.ranks);
    });
  }

  updateActionData(next?: FloorEntry): void {
    this.uiAction?.updateData(next);
  }

  updateRankData(rows: readonly RankedRow[]): void {
    this.ranks = rows;
    this.uiRank?.updateRankData(rows);
  }

  updateData(rows: readonly FloorRow[], animate: boolean): void {
    this.data = rows;
    const next = rows.findIndex((row) => row?.state === FloorState.next);
    const isWon = rows.at(-1)?.state === FloorState.passed;
    this.list.rowSizes = ROWS;
    this.list.numItems = rows.length;
    this.list.scrollTo(isWon || next < 0 ? rows.length : next, animate ? CLIMB : 0, BELOW);
  }
}
