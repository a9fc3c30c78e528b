import { type Button, component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    BeastResolveUI: BeastResolveUI;
  }
}

@component('BeastResolveUI')
export class BeastResolveUI extends EntityView {
  petList!: List;
  /** Shown when there are no spare pieces. */
  nothing!: SceneNode;
  /** The chosen pieces. */
  slots: AssetDefaultComp[] = [];
  slotButtons: Button[] = [];
  outputItem!: AssetDefaultComp;
  /** 1 when at least one piece is chosen. */
  rootState!: StateView;
  btnResolve!: Button;
  btnChoose!: Button;
  btnShop!: Button;
}
