import { type Button, component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { AssetShowList } from '../../items/AssetShowList';

declare global {
  interface Components {
    EquipCastRefinView: EquipCastRefinView;
  }
}

@component('EquipCastRefinView')
export class EquipCastRefinView extends EntityView {
  /** The places of the chosen pieces; a tap takes one out. */
  topButtons!: Button[];
  topAsset!: AssetDefaultComp[];
  rewardList!: AssetShowList;
  /** All pieces that can be refined. */
  list!: List;
  btnAuto!: Button;
  btnDecompose!: Button;
}
