import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetShowList } from '../../items/AssetShowList';

declare global {
  interface Components {
    MLineHangUpUI: MLineHangUpUI;
  }
}

@component('MLineHangUpUI', { single: true })
export class MLineHangUpUI extends EntityView {
  titleLb!: Label;
  outputGrp!: SceneNode;
  timeLb!: Label;
  rewardList!: AssetShowList;
}
