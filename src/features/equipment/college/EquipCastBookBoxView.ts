import { component, type Label, type SceneNode } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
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

  setTitle(now: number, top: number): void {
    this.titleLb.text = `${TextLanguage.getText(Strings.s2450013)}: ${now}/${top}`;
  }
}
