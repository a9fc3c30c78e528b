import { component, type Label, type ProgressBar } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { Rec } from '../../net/schema/fields';
import type { StateView } from '../../ui/display/StateView';
import { drawHead } from './drawHead';

declare global {
  interface Components {
    ArmyBossRankListItem: ArmyBossRankListItem;
  }
}

const MEDALS = 3;

/** A member in the week's damage ranking. */
@component('ArmyBossRankListItem')
export class ArmyBossRankListItem extends BaseComponent {
  /** 0 for a member who has fought this week, 2 for one who has not. */
  rowState!: StateView;
  /** Medals for the first three places, then a number. */
  rankState!: StateView;
  rankLb!: Label;
  headAsset!: AssetDefaultComp;
  nameLb!: Label;
  damageProg!: ProgressBar;
  damageLb!: Label;

  updateView(
    record: Rec<'RankRecord'> | undefined,
    intro: Rec<'PlayerIntro'> | undefined,
    topHarm: number,
  ): void {
    drawHead(this.headAsset, intro);
    const { name = '', snAddr } = intro ?? {};
    this.nameLb.text = snAddr ? `${name}\n(${snAddr})` : name;
    this.rowState.CurState = record?.rank ? 0 : 2;
    if (!record?.rank) return;
    const { rank, v1 } = record;
    this.rankState.CurState = Math.min(rank - 1, MEDALS);
    this.rankLb.text = String(rank);
    this.damageProg.progress = topHarm > 0 ? v1 / topHarm : 0;
    this.damageLb.text = String(v1);
  }
}
