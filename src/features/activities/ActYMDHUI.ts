import { type Button, component, type List, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    ActYMDHUI: ActYMDHUI;
  }
}

@component('ActYMDHUI')
export class ActYMDHUI extends EntityView {
  titleSp!: Sprite;
  bannerSp!: Sprite;
  bannerDesSp!: Sprite;
  dropCountDown!: CountDownComp;
  countDown!: CountDownComp;
  shopList!: List;
  btnShop!: Button;
  /** Parent of the bars that show what the player can spend. */
  resourceBar!: SceneNode;
}
