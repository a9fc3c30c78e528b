import { component, type RichText, type SceneNode } from '../../../engine';
import { recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroSkillItem } from '../../heroes/widgets/HeroSkillItem';
import type { StateView } from '../../../ui/display/StateView';
import { updateSkillItems } from './skillItems';

declare global {
  interface Components {
    HeroLvTopSuccessView: HeroLvTopSuccessView;
  }
}

@component('HeroLvTopSuccessView')
export class HeroLvTopSuccessView extends EntityView {
  /** 0 with a skill, 1 without. */
  skillState!: StateView;
  skillLayout!: SceneNode;
  skillDesLb!: RichText;
  /** Pattern for the rows in `propLayout`. */
  propNode!: SceneNode;
  propLayout!: SceneNode;
  /** Shown when this level opens the stones, with a button that leads there. */
  unlockNode!: SceneNode;
  stoneNode!: SceneNode;

  propRenderer?: (row: SceneNode, index: number) => void;
  skillRenderer?: (item: HeroSkillItem, index: number) => void;

  // Called by the button in the prefab; the entity fills it in.
  onClickGoStone(): void {}

  updateProp(count: number): void {
    recoverUseNode(this.propLayout, count, this.propRenderer, () => {
      const row = this.propNode.copy();
      this.propLayout.addChild(row);
      return row;
    });
  }

  updateSkill(count: number): void {
    this.skillState.CurState = count > 0 ? 0 : 1;
    updateSkillItems(this.skillLayout, count, this.skillRenderer);
  }
}
