import { type Button, component, type Label, type RichText, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { ProgressEx } from '../../ui/controls/ProgressEx';

declare global {
  interface Components {
    ActTDSRechargeUI: ActTDSRechargeUI;
  }
}

@component('ActTDSRechargeUI')
export class ActTDSRechargeUI extends EntityView {
  countDownLb!: CountDownComp;
  progressLb!: Label;
  /** The box after the last day. */
  finalReward!: SceneNode;
  dayRewardLayout!: SceneNode;
  rewardContent!: SceneNode;
  btnPrice!: Button;
  priceLb!: Label;
  pgBar!: ProgressEx;
  descLb!: RichText;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  btnPre!: Button;
  btnNext!: Button;
  noLb!: Label;
  vipExpNode!: SceneNode;
  vipExpSp!: Sprite;
  vipExpLb!: Label;
}
