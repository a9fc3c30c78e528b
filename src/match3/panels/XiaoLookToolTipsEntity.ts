import { component, type Point } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { EntityView } from '../../framework/ecs/EntityView';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { StateView } from '../../ui/display/StateView';
import { cellScale, playerOf } from '../boardPictures';

declare global {
  interface Components {
    'xiaoXiao/UILookToolGuideView': UILookToolGuideView;
  }
}

@component('xiaoXiao/UILookToolGuideView')
export class UILookToolGuideView extends EntityView {
  /** 0: a hint, 1: the guide speaks. */
  style!: StateView;
  /** On which side of the piece the tip stands: 0 right, 1 left. */
  side!: StateView;

  updateStyle(state: number): void {
    this.style.CurState = state;
  }

  updatePos(state: number): void {
    this.side.CurState = state;
  }
}

export interface LookTip {
  guideStyle: boolean;
  /** True when the tip stands to the right of the piece and points to the left. */
  isLeft: boolean;
  pos: Point;
}

/** The tip beside an organ that is new to the player: "Tap it to learn what it does". */
@regClassNameSign('XiaoLookToolTipsEntity')
export class XiaoLookToolTipsEntity extends Entity<UILookToolGuideView, LookTip> {
  override prefabPath = PathDefine.xiaoPath.lookToolGuide_prefab;
  override isUnique = false;
  override isOcclusion = false;

  override onInit(): void {
    this.node.scale = cellScale(this.node);
    this.updatePos(this.param);
    const player = playerOf(this.node);
    player?.events.on('stop', () => !this.destroyed && this.dispose());
    const clip = player?.state();
    // In the guide, the tip stays until the player touches the piece.
    if (clip && this.param.guideStyle) clip.wrap = 'loop';
    player?.play();
  }

  /** Moves the tip to its piece. */
  updatePos({ guideStyle, isLeft, pos }: LookTip): void {
    this.view.updateStyle(guideStyle ? 1 : 0);
    this.view.updatePos(isLeft ? 0 : 1);
    this.node.position = pos;
  }
}
