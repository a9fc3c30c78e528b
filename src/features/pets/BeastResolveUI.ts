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
  /** Stands there without a spare piece. */
  nothing!: SceneNode;
  /** The pieces that go, in their places. */
  slots: AssetDefaultComp[] = [];
  slotButtons: Button[] = [];
  outputItem!: AssetDefaultComp;
  /** 1 when something is chosen. */
  rootState!: StateView;
  btnResolve!: Button;
  btnChoose!: Button;
  btnShop!: Button;
}
