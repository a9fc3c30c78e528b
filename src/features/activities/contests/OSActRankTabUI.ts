import { type Button, component, type Label, type List, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetShowList } from '../../../items/AssetShowList';
import type { RedNodeComp } from '../../../navigation/RedNodeComp';
import type { CountDownComp } from '../../../ui/controls/CountDownComp';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    OSActRankTabUI: OSActRankTabUI;
  }
}

@component('OSActRankTabUI')
export class OSActRankTabUI extends EntityView {
  /** Both show one of the states of `ContestState`. */
  conState!: StateView;
  bannerState!: StateView;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  /** Condition for being in the ranking. */
  condLb!: Label;
  progDesLb!: Label;
  countDownLb!: CountDownComp;
  countDownLb2!: CountDownComp;
  /** Shown instead of the time until it is known. */
  overLb!: Label;
  myRankLb!: Label;
  myProgLb!: Label;
  rank1Node!: SceneNode;
  rank2Node!: SceneNode;
  rank3Node!: SceneNode;
  /** The ranking from the fourth place on. */
  rankList!: List;
  rankRewardList!: List;
  rewardList!: AssetShowList;
  giftNode!: SceneNode;
  giftReward!: SceneNode;
  giftCdLb!: CountDownComp;
  red!: RedNodeComp;
  btnGo!: Button;
  btnGo2!: Button;
  btnRank!: Button;
  btnRule!: Button;
}
