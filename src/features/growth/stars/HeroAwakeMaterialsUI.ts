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
  /** Says who is wanted when nobody can be chosen. */
  nobodyLb!: Label;
  /** 0 nobody can be chosen, 1 a list. */
  rootState!: StateView;

  override onLoad(): void {
    this.heroList.tmpGenFunc = () => AssetHelp.createListItem(ROW_SCALE);
  }
}
