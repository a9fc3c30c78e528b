import { component, type Label, type RichText, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UISkillComp } from '../../ui/composite/UISkillComp';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';

declare global {
  interface Components {
    SkillInfoUI: SkillInfoUI;
    SkillInfoLine: SkillInfoLine;
  }
}

@component('SkillInfoLine')
export class SkillInfoLine extends BaseComponent {
  lv!: Label;
  des!: RichText;
}

@component('SkillInfoUI')
export class SkillInfoUI extends EntityView {
  nameLb!: Label;
  typeLb!: Label;
  skillComp!: UISkillComp;
  descLy!: SceneNode;
  diPic!: SpriteLoader;
  petDiPic!: SpriteLoader;
}
