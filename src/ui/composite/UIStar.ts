import {
  component,
  type Layout,
  type SceneNode,
  SizeMode,
  Sprite,
  type SpriteFrame,
  Vec2,
} from '../../engine';
import { recoverUseNode } from '../../framework/common/reuse';
import { StarType } from '../../framework/common/StarDefine';
import { StarHelper } from '../../framework/common/StarHelper';
import { getUINode } from '../../framework/common/uiNodes';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    'Star/UIStar': UIStar;
  }
}

/** A row of equal stars. */
@component('Star/UIStar')
export class UIStar extends BaseComponent {
  /** Holds them. */
  lay!: Layout;
  size = new Vec2(24, 24);
  sp!: SpriteFrame;

  /** As many as the value has within its tier. */
  setStar(value?: number | null, type = StarType.Hero): void {
    this.updateStar(Math.ceil(StarHelper.inst.getStarInfo(type, value ?? 0)[1]));
  }

  updateStar(count: number): void {
    recoverUseNode(this.lay.node, count, null, () => this.make());
  }

  private make(): SceneNode {
    const star = getUINode('star');
    star.size = this.size;
    const picture = star.addComponent(Sprite);
    picture.sizeMode = SizeMode.CUSTOM;
    picture.frame = this.sp;
    this.lay.node.addChild(star);
    return star;
  }
}
