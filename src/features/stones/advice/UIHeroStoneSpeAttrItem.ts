import { component, type Label, type ProgressBar, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { SpecialAttribute } from '../StoneDefine';

declare global {
  interface Components {
    'stone/UIHeroStoneSpeAttrItem': UIHeroStoneSpeAttrItem;
  }
}

/** A goal for the levels of a team's stones. */
@component('stone/UIHeroStoneSpeAttrItem')
export class UIHeroStoneSpeAttrItem extends BaseComponent {
  index!: Label;
  des!: Label;
  bar!: ProgressBar;
  barText!: Label;
  attrName!: Label;
  attrValue!: Label;
  /** Visible until the goal is reached. */
  nodeAction!: SceneNode;
  barNode!: SceneNode;
  barTitle!: SceneNode;

  updateView(goal: SpecialAttribute): void {
    this.index.text = String(goal.index);
    this.des.text = goal.des;
    this.bar.progress = Math.min(goal.bar, 1);
    this.barText.text = goal.barText;
    this.attrName.text = goal.attrName;
    this.attrValue.text = goal.attrValue;
    this.nodeAction.active = !goal.isAction;
    this.barNode.active = this.barTitle.active = goal.showBar;
  }
}
