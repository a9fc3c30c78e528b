import { Button, component, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { Global } from '../../framework/hub/Global';
import type { LockBtnComp } from '../../ui/controls/LockBtnComp';
import type { UIPageTab1 } from '../../ui/controls/UIPageTab1';
import type { HeroScore } from './widgets/HeroScore';

declare global {
  interface Components {
    HeroInfoUI: HeroInfoUI;
  }
}

@component('HeroInfoUI')
export class HeroInfoUI extends EntityView {
  bgSp!: Sprite;
  /** Carries a `HeroItemTopInfo`. */
  topInfoNode!: SceneNode;
  /** The hero's kind of attack. */
  atkSp!: Sprite;
  quaTagSp!: Sprite;
  skeletonNode!: SceneNode;
  btnSwitchParent!: SceneNode;
  preArrowBtn!: Button;
  nextArrowBtn!: Button;
  preArrowSp!: Sprite;
  nextArrowSp!: Sprite;
  /** The group in the upper left corner. */
  zuoshangjiao!: SceneNode;
  score!: HeroScore;
  /** Parent of the tabs' screens. */
  tabNode!: SceneNode;
  /** Lies over the hero and shows what a change has brought. */
  propUpNode!: SceneNode;
  lockBtnComp!: LockBtnComp;
  pageMenu!: UIPageTab1;
  lvUpParent!: SceneNode;
  /** The button of the level gates, which open when enough heroes have reached a level. */
  lvRewardNode!: SceneNode;

  onClickClose?: () => void;
  onClickPre?: () => void;
  onClickNext?: () => void;

  // Called by the buttons in the prefab. The entity replaces `onClickAtk` and `clickLvReward`.

  clickClose(): void {
    this.onClickClose?.();
  }

  clickPre(): void {
    this.onClickPre?.();
  }

  clickNext(): void {
    this.onClickNext?.();
  }

  onClickAtk(): void {}
  clickLvReward(): void {}

  setBgSp(path: string): void {
    void this.bgSp.url(this, path);
  }

  setAtkSp(path: string): void {
    void this.atkSp.url(this, path);
  }

  setQuaTagSp(path: string): void {
    void this.quaTagSp.url(this, path);
  }

  /** Disables the arrow at either end of the list, and hides both when there is only one hero. */
  setArrow(index: number, last: number): void {
    const show = (button: Button, picture: Sprite, isOn: boolean): void => {
      button.node.active = last > 0;
      button.interactable = isOn;
      Global.showInColour(picture.node, isOn);
    };
    show(this.preArrowBtn, this.preArrowSp, index > 0);
    show(this.nextArrowBtn, this.nextArrowSp, index < last);
  }

  updateBtnArrow(show: boolean): void {
    this.btnSwitchParent.active = show;
    this.zuoshangjiao.active = show;
  }
}
