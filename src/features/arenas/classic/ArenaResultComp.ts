import type { Label, SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { StateView } from '../../../ui/display/StateView';
import type { ArenaVsComp } from './ArenaVsComp';

/** What the panels after a victory and a defeat share: both players, and the cards. */
export class ArenaResultComp extends EntityView {
  vsComp!: ArenaVsComp;
  rewardNode!: SceneNode;
  /** Holds the cards; all are copies of the first. */
  rewardLayout!: SceneNode;
  /** 0 with cards, 1 without. */
  rewardState!: StateView;
  timeOutLb!: Label;
  titleLb!: Label;

  // Set by the entity.
  rewardRenderer: (card: AssetDefaultComp, index: number) => void = () => {};
  rewardSelector: (card: SceneNode, index: number) => void = () => {};
  clickClose: () => void = () => {};

  updateReward(count: number): void {
    const draw = (node: SceneNode, i: number): void => {
      node.off('click');
      node.on('click', () => this.rewardSelector(node, i), this);
      this.rewardRenderer(node.find('item')!.getComponent(AssetDefaultComp)!, i);
    };
    recoverUseNode(this.rewardLayout, count, draw, copyFirst(this.rewardLayout));
  }

  isShowReward(isShown: boolean): void {
    this.rewardNode.active = isShown;
    this.rewardState.CurState = isShown ? 0 : 1;
  }

  /** Turns a card over, or back. */
  turn(card: AssetDefaultComp, isOpen: boolean): void {
    card.node.parent!.find('back')!.active = !isOpen;
  }

  /** Shows the seconds until a card is picked automatically. */
  updateTimeOut(seconds: number): void {
    this.timeOutLb.text = seconds > 0 ? TextLanguage.getText(Strings.s2902006, seconds) : '';
  }

  updateLb(title: string): void {
    this.titleLb.text = title;
  }
}
