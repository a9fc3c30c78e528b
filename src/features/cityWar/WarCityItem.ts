import { component, type Label, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { WarBHZAniComp } from './WarBHZAniComp';
import type { WarRefreshAniComp } from './WarRefreshAniComp';

declare global {
  interface Components {
    WarCityItem: WarCityItem;
  }
}

/** A workshop on the map. */
@component('WarCityItem')
export class WarCityItem extends EntityView {
  cityIcon!: Sprite;
  levelLb!: Label;
  /** The area for taps; its state is the workshop's level, 8 for the special workshop. */
  btnArea!: StateView;
  /** Ring and flag: 0 for a free workshop, 1 for the player's, 2 for another player's. */
  flag!: StateView;
  nameParent!: SceneNode;
  nameLb!: Label;
  /** Shown while the workshop's defenders are weakened. */
  powerDownParent!: SceneNode;
  powerDown!: Label;
  /** Shown while the workshop cannot be taken. */
  zhaoAni!: WarBHZAniComp;
  initAni!: WarRefreshAniComp;
}
