import {
  type Button,
  type ClipPlayer,
  component,
  type Label,
  type SceneNode,
  type Sprite,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    MLineLevelItem: MLineLevelItem;
  }
}

/** The parts of a pass that also shows its boss and its reward, for layouts. */
@component('MLineLevelItem', { single: true })
export class MLineLevelItem extends EntityView {
  rootBtn!: Button;
  dizuoSp!: Sprite;
  titleLb!: Label;
  levelSp!: Sprite;
  rewardItem!: AssetDefaultComp;
  aniBattle!: ClipPlayer;
  bossSp!: Sprite;
  bossPos!: SceneNode;
  bossSke!: SkeletonComponent;
  lockSp!: Sprite;
  progLayout!: SceneNode;
}
