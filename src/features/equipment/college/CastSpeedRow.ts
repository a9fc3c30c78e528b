import { type Button, component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    CastSpeedRow: CastSpeedRow;
  }
}

/** Something that makes a study shorter. */
@component('CastSpeedRow')
export class CastSpeedRow extends BaseComponent {
  asset!: AssetDefaultComp;
  nameLb!: Label;
  desLb!: Label;
  hasLb!: Label;
  oneBtn!: Button;
  mulBtn!: Button;
}
