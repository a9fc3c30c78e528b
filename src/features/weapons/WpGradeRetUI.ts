import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { SkillDecItem } from './widgets/SkillDecItem';

declare global {
  interface Components {
    WpGradeRetUI: WpGradeRetUI;
  }
}

@component('WpGradeRetUI')
export class WpGradeRetUI extends EntityView {
  /** Parent of "attrItem0" to "attrItem5", each an `AttrComp`. */
  weaponAttrsNode!: SceneNode;
  /** The weapon before and after the change. */
  curDefault!: AssetDefaultComp;
  nextDefault!: AssetDefaultComp;
  skillDec!: SkillDecItem;
}
