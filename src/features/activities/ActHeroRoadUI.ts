import { component, type List, type RichText, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    ActHeroRoadUI: ActHeroRoadUI;
  }
}

@component('ActHeroRoadUI')
export class ActHeroRoadUI extends EntityView {
  descLb!: RichText;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  countDownLb!: CountDownComp;
  /** Parent of the tab buttons. */
  tagsParent!: SceneNode;
  taskList!: List;
}
