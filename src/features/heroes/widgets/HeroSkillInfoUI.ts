import { component, type Label, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    HeroSkillInfoUI: HeroSkillInfoUI;
  }
}

@component('HeroSkillInfoUI')
export class HeroSkillInfoUI extends EntityView {
  /** Carries a `HeroSkillItem`. */
  skillItem!: SceneNode;
  nameLb!: Label;
  unlockLb!: Label;
  typeLb!: Label;
  /** Has a row for each level; all are copies of the first. */
  desLayout!: SceneNode;
  exNode!: SceneNode;
  exLb!: Label;
  desRenderer?: (row: SceneNode, index: number) => void;

  showLevels(count: number): void {
    recoverUseNode(this.desLayout, count, this.desRenderer, copyFirst(this.desLayout));
  }
}
