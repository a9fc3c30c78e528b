import { component, Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';
import type { LabelEx } from '../../../ui/display/LabelEx';
import type { RankPageItem } from './RankDefine';

declare global {
  interface Components {
    'Rank/UIRankTabView': UIRankTabView;
  }
}

/** A screen for two pages with rankings, or for one. */
@component('Rank/UIRankTabView')
export class UIRankTabView extends EntityView {
  title!: LabelEx;
  /** Parent of the pages. */
  contentNode!: SceneNode;
  botLb!: Label;
  btnRank!: SceneNode;
  btnReward!: SceneNode;
  redRewardNode!: SceneNode;
  btnTab!: UIBtnTab;
  /** The buttons for the rewards and for the list, in this order. */
  btnScale: UIBtnScaleType[] = [];

  /**
   * Called with the index of the tapped button in `btnScale`; returns false to keep the current page. Set by the
   * entity.
   */
  onClickPage: (index: number) => unknown = () => true;

  initView([reward, rank]: readonly [RankPageItem, RankPageItem]): void {
    write(this.btnReward, reward.btnText);
    write(this.btnRank, rank.btnText);
    this.btnTab.setClicksEvent(this.btnScale, (index: number) => this.onClickPage(index), this);
  }

  updateRed(isOn: boolean): void {
    this.redRewardNode.active = isOn;
  }

  setBtnAciton(hasRank: boolean, hasReward: boolean): void {
    this.btnRank.active = hasRank;
    this.btnReward.active = hasReward;
  }
}

/** Writes to all labels of a button, since it has one for each state. */
function write(button: SceneNode, text: string): void {
  for (const label of button.findComponents(Label)) label.text = text;
}
