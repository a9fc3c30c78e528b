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
  /** Its cells are `ArenaRewardItem`s. */
  list!: List;
  curRankLb!: Label;
  btnTab!: UIBtnTab;
  /** The buttons of the tabs, indexed by `ArenaRewardTabType`. */
  btnScale: UIBtnScaleType[] = [];
}
