import { type Button, component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    CastSpeedRow: CastSpeedRow;
  }
}

/** An item that shortens a study. */
@component('CastSpeedRow')
export class CastSpeedRow extends BaseComponent {
  asset!: AssetDefaultComp;
  nameLb!: Label;
  desLb!: Label;
  hasLb!: Label;
  oneBtn!: Button;
  mulBtn!: Button;
}
