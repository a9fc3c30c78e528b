import { component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';

declare global {
  interface Components {
    EquipCastBookBoxView: EquipCastBookBoxView;
  }
}

@component('EquipCastBookBoxView')
export class EquipCastBookBoxView extends EntityView {
  tabNode!: SceneNode;
  /** How far all courses of the place have come together. */
  titleLb!: Label;
  btnTab!: UIBtnTab;
  /** One for each place. */
  btnScale!: UIBtnScaleType[];
}
