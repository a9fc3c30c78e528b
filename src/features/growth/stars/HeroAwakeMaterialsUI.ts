import { type Button, component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { AssetHelp } from '../../../items/AssetHelper';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    HeroAwakeMaterialsUI: HeroAwakeMaterialsUI;
  }
}

const ROW_SCALE = 0.8;

@component('HeroAwakeMaterialsUI')
export class HeroAwakeMaterialsUI extends EntityView {
  heroList!: List;
  btnSure!: Button;
  /** Says what is missing when the list is empty. */
  nobodyLb!: Label;
  /** 0 for an empty list, else 1. */
  rootState!: StateView;

  override onLoad(): void {
    this.heroList.tmpGenFunc = () => AssetHelp.createListItem(ROW_SCALE);
  }
}
