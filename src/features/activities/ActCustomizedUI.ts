import { component, type List, type RichText, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    ActCustomizedUI: ActCustomizedUI;
  }
}

@component('ActCustomizedUI')
export class ActCustomizedUI extends EntityView {
  descLb!: RichText;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  countDownLb!: CountDownComp;
  taskList!: List;
}
