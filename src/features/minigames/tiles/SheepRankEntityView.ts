import { component, Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';
import type { LabelEx } from '../../../ui/display/LabelEx';

declare global {
  interface Components {
    SheepRankEntityView: SheepRankEntityView;
  }
}

@component('SheepRankEntityView')
export class SheepRankEntityView extends EntityView {
  title!: LabelEx;
  /** Parent of the pages. */
  contentNode!: SceneNode;
  btnRank!: SceneNode;
  btnReward!: SceneNode;
  btnTab!: UIBtnTab;
  /** Buttons for the rewards and for the ranking. */
  btnScale: UIBtnScaleType[] = [];

  /** Set by the entity; called with the button's index in `btnScale`. */
  onClickPage: (index: number) => unknown = () => true;

  initView(reward: string, rank: string): void {
    // A button has a label for each of its states.
    for (const label of this.btnReward.findComponents(Label)) label.text = reward;
    for (const label of this.btnRank.findComponents(Label)) label.text = rank;
    this.btnTab.setClicksEvent(this.btnScale, (index: number) => this.onClickPage(index), this);
  }
}
