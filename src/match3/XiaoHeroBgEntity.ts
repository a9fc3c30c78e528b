import { component, type SceneNode } from '../engine';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { EntityView } from '../framework/ecs/EntityView';
import { PathDefine } from '../framework/loader/PathDefine';
import { cellScale } from './boardPictures';
import { getQuality, isHeroId } from './boardResources';

declare global {
  interface Components {
    UIXiaoHeroBg: UIXiaoHeroBg;
  }
}

/** The lowest quality that glows. */
const FIRST = 3;

@component('UIXiaoHeroBg')
export class UIXiaoHeroBg extends EntityView {
  /** One glow for each quality from 3 on. */
  animNodes: SceneNode[] = [];

  show(heroId: number): void {
    const at = isHeroId(heroId) ? getQuality(heroId) - FIRST : -1;
    this.animNodes.forEach((node, i) => (node.active = i === at));
  }
}

/** The glow behind a hero piece of high quality. */
@regClassNameSign('XiaoHeroBgEntity')
export class XiaoHeroBgEntity extends Entity<UIXiaoHeroBg> {
  override prefabPath = PathDefine.heroBgView;
  override isUnique = false;
  override isOcclusion = false;
  private heroId = 0;

  override onInit(): void {
    this.node.scale = cellScale(this.node);
    this.view.show(this.heroId);
  }

  override onEnable(): void {
    if (this.heroId) this.updateHeroBg(this.heroId);
  }

  updateHeroBg(heroId: number): void {
    this.heroId = heroId;
    this.view.show(heroId);
  }
}
