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
  /** Where pages hang. */
  contentNode!: SceneNode;
  btnRank!: SceneNode;
  btnReward!: SceneNode;
  btnTab!: UIBtnTab;
  /** The way to rewards, then the one to the list. */
  btnScale: UIBtnScaleType[] = [];

  /** The entity's: gets the button's place in `btnScale`. */
  onClickPage: (index: number) => unknown = () => true;

  initView(reward: string, rank: string): void {
    // Each look of a button has a label.
    for (const label of this.btnReward.findComponents(Label)) label.text = reward;
    for (const label of this.btnRank.findComponents(Label)) label.text = rank;
    this.btnTab.setClicksEvent(this.btnScale, (index: number) => this.onClickPage(index), this);
  }
}
