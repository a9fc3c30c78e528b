import { component, type List, type RichText, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    ActTaskUI: ActTaskUI;
  }
}

@component('ActTaskUI')
export class ActTaskUI extends EntityView {
  descLb!: RichText;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  countDownLb!: CountDownComp;
  taskList!: List;
}
