import { component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    DuelPvpPetSkillUI: DuelPvpPetSkillUI;
  }
}

@component('DuelPvpPetSkillUI')
export class DuelPvpPetSkillUI extends EntityView {
  /** Skills for every kind of fight, and those for some. Rows carry a `UISkillComp`. */
  scrollView!: List;
  scrollView2!: List;
  /** Shown when there are none. */
  label!: Label;
  label2!: Label;
}
