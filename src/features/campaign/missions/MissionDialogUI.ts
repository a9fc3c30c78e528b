import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { CountDownComp } from '../../../ui/controls/CountDownComp';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    MissionDialogUI: MissionDialogUI;
  }
}

@component('MissionDialogUI', { single: true })
export class MissionDialogUI extends EntityView {
  /** 1 where there are no advertisements. */
  look!: StateView;
  time!: CountDownComp;
  assetItem!: AssetDefaultComp;
  dec1!: Label;
  costLb!: Label;
  /** Pays with diamonds. */
  fastBtn!: Button;
  /** Watches an advertisement. */
  confirmBtn!: Button;
  heroNode!: SceneNode;
}
