import { type Button, component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';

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
  btnResolve!: Button;
  btnChoose!: Button;
  btnShop!: Button;
}
