import { type ClipPlayer, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetShowList } from '../../items/AssetShowList';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    ChickenGiftRewardView: ChickenGiftRewardView;
  }
}

@component('ChickenGiftRewardView')
export class ChickenGiftRewardView extends EntityView {
  root!: SceneNode;
  list!: AssetShowList;
  sketeton!: SkeletonComponent;
  /** Animation in which the gifts appear. */
  show!: ClipPlayer;

  playShowAni(): void {
    this.root.active = true;
    this.show.play();
  }
}
