import { type Button, component, type List, type RichText, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ActHeroGiftUI: ActHeroGiftUI;
  }
}

@component('ActHeroGiftUI')
export class ActHeroGiftUI extends EntityView {
  descLb!: RichText;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  countDownLb!: CountDownComp;
  taskList!: List;
  /** 1 while there is something to claim. */
  rewardState!: StateView;
  btnGo!: Button;
  btnGet!: Button;
  contentParent!: SceneNode;
}
