import { component, type Label, type Layout, type SceneNode } from '../engine';
import { HeroQuality } from '../base/Define';
import { StarType } from '../framework/common/StarDefine';
import { StarHelper } from '../framework/common/StarHelper';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { drawStars } from './drawStars';

declare global {
  interface Components {
    HeroStarComp: HeroStarComp;
  }
}

/** Shows a hero's stars. From the second awakening on, a single star with a number replaces them. */
@component('HeroStarComp')
export class HeroStarComp extends BaseComponent {
  space = 1;
  maxSpace = 1;
  layout!: Layout;
  oneStar!: SceneNode;
  oneStarLb!: Label;

  override onLoad(): void {
    this.node.on(
      'size-changed',
      () => (this.layout.spacingX = (this.node.width * this.space) / this.maxSpace),
    );
  }

  setStar(value: number): void {
    const [tier, count] = StarHelper.inst.getStarInfo(StarType.Hero, value);
    const isOne = tier === HeroQuality.Legend && count > 1;
    this.oneStar.active = isOne;
    this.layout.node.active = !isOne;
    if (isOne) this.oneStarLb.text = String(count - 1);
    else drawStars(this, this.layout.node, StarType.Hero, value);
  }
}
