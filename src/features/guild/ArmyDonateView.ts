import { component, type Label, Prefab, type ProgressBar, type SceneNode } from '../../engine';
import { copyFirst, recoverUseNode } from '../../framework/common/reuse';
import { EntityView } from '../../framework/ecs/EntityView';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { ArmyDonateBox } from './ArmyDonateBox';
import { ArmyDonateItem } from './ArmyDonateItem';
import { ArmyHelper } from './ArmyHelper';

declare global {
  interface Components {
    ArmyDonateView: ArmyDonateView;
  }
}

/** Number of kinds of donations. */
const KINDS = 3;

@component('ArmyDonateView')
export class ArmyDonateView extends EntityView {
  todayNumLb!: Label;
  scoreLb!: Label;
  progBar!: ProgressBar;
  boxsLayout!: SceneNode;
  signLayout!: SceneNode;

  drawBox(_box: ArmyDonateBox, _at: number): void {}
  drawSign(_item: ArmyDonateItem, _at: number): void {}
  clickBox(_at: number): void {}
  clickDonate(_at: number): void {}

  setTodayNum(count: number): this {
    this.todayNumLb.text = String(count);
    return this;
  }

  setScore(score: number): this {
    this.scoreLb.text = String(score);
    this.progBar.progress = ArmyHelper.getDonateBoxProg(score);
    return this;
  }

  updateBox(count: number): this {
    const draw = (node: SceneNode, at: number): void => {
      const box = node.getComponent(ArmyDonateBox)!;
      box.clickSelf = () => this.clickBox(at);
      this.drawBox(box, at);
    };
    recoverUseNode(this.boxsLayout, count, draw, copyFirst(this.boxsLayout));
    return this;
  }

  updateSign(): this {
    const draw = (node: SceneNode, at: number): void => this.drawSign(node.getComponent(ArmyDonateItem)!, at);
    recoverUseNode(this.signLayout, KINDS, draw, (at) => this.makeSign(at));
    return this;
  }

  private makeSign(at: number): SceneNode {
    const node = LoadMgr.inst.get(PathDefine.uiHead.army.army_donate_item_prefab, Prefab)!.instantiate();
    this.signLayout.addChild(node);
    const item = node.getComponent(ArmyDonateItem)!;
    item.clickDonate = () => this.clickDonate(at);
    item.updateType(at + 1);
    return node;
  }
}
