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

/** A row of stars that all look the same. */
@component('Star/UIStar')
export class UIStar extends BaseComponent {
  /** The parent of the stars. */
  lay!: Layout;
  size = new Vec2(24, 24);
  sp!: SpriteFrame;

  /** Shows how many stars of its tier a value has: a hero's 65 is 6.5 stars, or 1.5 of the second tier, shown as 2. */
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
