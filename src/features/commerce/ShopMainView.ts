import { component, type Label, type List, type Prefab, type SceneNode, type Sprite } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { EntityView } from '../../framework/ecs/EntityView';
import { secondToDOrHMSStr } from '../../framework/common/timeTexts';
import type { UIPageTab1 } from '../../ui/controls/UIPageTab1';
import { StateView } from '../../ui/display/StateView';
import { ShopDetailBtn } from './ShopDetailBtn';

declare global {
  interface Components {
    ShopMainView: ShopMainView;
  }
}

@component('ShopMainView')
export class ShopMainView extends EntityView {
  bgSp!: Sprite;
  resetTimeNode!: SceneNode;
  resetTimeLb!: Label;
  list!: List;
  costLayout!: SceneNode;
  detailBtnLayout!: SceneNode;
  pageMenu!: UIPageTab1;
  detailBtnPfb!: Prefab;

  onClickDetail: (place: number) => void = () => {};
  drawDetail: (button: ShopDetailBtn, place: number) => void = () => {};

  setResetTimeLb(seconds?: number): void {
    const isShown = typeof seconds === 'number' && seconds > 0;
    this.resetTimeNode.active = isShown;
    if (isShown) this.resetTimeLb.text = secondToDOrHMSStr(seconds);
  }

  /** Creates a button for each shop of the page; a single shop needs none. */
  updateDetailBtn(count: number): void {
    this.node.getComponent(StateView)!.CurState = count === 1 ? 1 : 0;
    if (count === 1) return;
    const create = (i: number): SceneNode => {
      const node = this.detailBtnPfb.instantiate();
      this.detailBtnLayout.addChild(node);
      node.on('click', () => this.onClickDetail(i));
      return node;
    };
    const draw = (node: SceneNode, i: number) => this.drawDetail(node.getComponent(ShopDetailBtn)!, i);
    Utils.recoverUseNode(this.detailBtnLayout, count, draw, create);
  }
}
