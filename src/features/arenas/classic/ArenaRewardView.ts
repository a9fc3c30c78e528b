import { component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';

declare global {
  interface Components {
    ArenaRewardView: ArenaRewardView;
  }
}

export enum ArenaRewardTabType {
  Daily = 0,
  Season = 1,
}

@component('ArenaRewardView')
export class ArenaRewardView extends EntityView {
  /** Of `ArenaRewardItem`. */
  list!: List;
  curRankLb!: Label;
  btnTab!: UIBtnTab;
  /** By `ArenaRewardTabType`. */
  btnScale: UIBtnScaleType[] = [];
}
