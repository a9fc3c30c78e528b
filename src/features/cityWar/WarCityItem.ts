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
  /** What a finger finds, as large as the level; 8 for the special one. */
  btnArea!: StateView;
  /** Ring and flag: 0 free, 1 the player's, 2 somebody else's. */
  flag!: StateView;
  nameParent!: SceneNode;
  nameLb!: Label;
  /** While its defenders are tired. */
  powerDownParent!: SceneNode;
  powerDown!: Label;
  /** Nobody can take it. */
  zhaoAni!: WarBHZAniComp;
  initAni!: WarRefreshAniComp;
}
