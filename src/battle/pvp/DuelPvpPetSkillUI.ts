import { component, type Label, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    DuelPvpPetSkillUI: DuelPvpPetSkillUI;
  }
}

@component('DuelPvpPetSkillUI')
export class DuelPvpPetSkillUI extends EntityView {
  /** Skills for every battle type, then those for some types only. Rows have a `UISkillComp`. */
  scrollView!: List;
  scrollView2!: List;
  /** Shown when the list above is empty */
  label!: Label;
  label2!: Label;
}
