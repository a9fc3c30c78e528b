import { component, type Label, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { CustomPKey } from '../../../framework/common/UIPropDefine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { PropChange } from '../../heroes/HeroHelper';
import type { HeroSkillItem } from '../../heroes/widgets/HeroSkillItem';
import type { StateView } from '../../../ui/display/StateView';
import { updateSkillItems } from './skillItems';

declare global {
  interface Components {
    HeroLvTopView: HeroLvTopView;
  }
}

type RenderRow = (row: SceneNode, index: number) => void;

@component('HeroLvTopView')
export class HeroLvTopView extends EntityView {
  titleLb!: Label;
  propLvNode!: SceneNode;
  propLvCurLb!: Label;
  propLvNextLb!: Label;
  propLayout!: SceneNode;
  /** 0 with a skill, 1 without. */
  hasSkillState!: StateView;
  skillLayout!: SceneNode;
  costLayout!: SceneNode;

  propRenderer?: RenderRow;
  skillRenderer?: (item: HeroSkillItem, index: number) => void;
  costRenderer?: RenderRow;

  // Called by the button in the prefab; the entity fills it in.
  clickConfirm(): void {}

  setTitle(text: string): void {
    this.titleLb.text = text;
  }

  updateLv({ key, cur, next }: PropChange): void {
    this.propLvNode.active = key === CustomPKey.lv;
    this.propLvCurLb.text = String(cur);
    this.propLvNextLb.text = String(next);
  }

  updateProp(count: number): void {
    recoverUseNode(this.propLayout, count, this.propRenderer, copyFirst(this.propLayout));
  }

  updateSkill(count: number): void {
    this.hasSkillState.CurState = count > 0 ? 0 : 1;
    updateSkillItems(this.skillLayout, count, this.skillRenderer);
  }

  updateCost(count: number): void {
    recoverUseNode(this.costLayout, count, this.costRenderer, copyFirst(this.costLayout));
  }
}
