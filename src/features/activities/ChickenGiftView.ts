import { component, type RichText, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetShowList } from '../../items/AssetShowList';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    ChickenGiftView: ChickenGiftView;
  }
}

@component('ChickenGiftView')
export class ChickenGiftView extends EntityView {
  descLb!: RichText;
  bannerSp!: Sprite;
  titleSp!: Sprite;
  countDownLb!: CountDownComp;
  list!: AssetShowList;
}
