import { Button, component, type List, type SceneNode } from '../../engine';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EggUnionRewardView: EggUnionRewardView;
  }
}

@component('EggUnionRewardView')
export class EggUnionRewardView extends EntityView {
  rewardList!: List;
  /** The player's own row, built like those of the list. */
  selfNode!: SceneNode;
  /** Its first child is the template for all tab buttons. */
  tabBtns!: SceneNode;

  tabBtnRender: (button: SceneNode, index: number) => void = () => {};
  tabBtnSelector: (button: SceneNode, index: number) => void = () => {};

  setTabBtnNum(count: number): void {
    const draw = (button: SceneNode, i: number): void => {
      this.tabBtnRender(button, i);
      if (!button.getComponent(Button)) button.addComponent(Button);
      button.off('click');
      button.on('click', () => this.tabBtnSelector(button, i));
    };
    recoverUseNode(this.tabBtns, count, draw, copyFirst(this.tabBtns));
  }
}
