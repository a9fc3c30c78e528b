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
  /** Sum of the levels of the tab's courses. */
  titleLb!: Label;
  btnTab!: UIBtnTab;
  /** One button for each place of equipment. */
  btnScale!: UIBtnScaleType[];
}
