import { type ClipPlayer, component, type SceneNode, type Sprite } from '../engine';
import { formats } from '../framework/common/format';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import { EntityView } from '../framework/ecs/EntityView';
import { PathDefine } from '../framework/loader/PathDefine';
import { cellScale, showPicture } from './boardPictures';
import type { XiaoHeroImageEntity } from './XiaoHeroImageEntity';
import { XiaoPoolManager } from './XiaoPoolManager';

declare global {
  interface Components {
    UIXiaoHeroFront: UIXiaoHeroFront;
  }
}

/** Indexes of the overlay's animation clips. */
const HIT = 0;
const BROKEN = 2;
/** Numbers of the pictures that can lie over a piece. */
const STONE = 1;
const LOCK = 2;
const WAITING = 6;

@component('UIXiaoHeroFront')
export class UIXiaoHeroFront extends EntityView {
  bg!: Sprite;
  anim!: ClipPlayer;
  /** Shown while there is something over the piece. */
  parentNode!: SceneNode;
  /** Holds the picture of the piece inside a stone. */
  shanNode!: SceneNode;

  showIcon(icon: number): void {
    showPicture(this.bg, this, icon ? formats(PathDefine.toolFrontIcon, icon) : null);
    const isShown = icon > 0;
    if (this.parentNode.active !== isShown) this.parentNode.active = isShown;
    this.shanNode.active = icon === STONE;
  }
}

/** What lies over a piece: a stone, a lock, or the sign that an organ still waits. */
@regClassNameSign('XiaoHeroFrontEntity')
export class XiaoHeroFrontEntity extends Entity<UIXiaoHeroFront> {
  override prefabPath = PathDefine.heroFront;
  override isUnique = false;
  override isOcclusion = false;
  private gridType = 0;
  private waitNum = 0;
  /** The id of the piece inside a stone; 0 for none. */
  private covered = 0;
  private image: XiaoHeroImageEntity | null = null;

  override onInit(): void {
    const { view, node } = this;
    const scale = cellScale(node);
    node.scale = scale;
    // The picture in a stone already scales itself to the cell.
    view.shanNode.scale = 1 / scale;
    const refresh = (): void => this.showIcon();
    view.anim.handle('updateGridType', refresh);
    // In case a clip has no `updateGridType` event.
    view.anim.events.on('stop', refresh);
    this.showIcon();
  }

  set initHeroId(heroId: number) {
    if (heroId === this.covered) return;
    this.covered = heroId;
    this.image?.stopFlickerAnim();
    XiaoPoolManager.inst.removeXiaoHeroImageEntity(this.image);
    this.image = null;
    if (heroId <= 0) return;
    const { shanNode } = this.view;
    this.image = XiaoPoolManager.inst.addXiaoHeroImageEntity({ heroId, handler: null }, this, shanNode);
    this.image.playFlickerAnim();
  }

  /** Plays an animation when a stone is hit or breaks. All other changes are shown at once. */
  setGridType(gridType: number, waitNum: number): void {
    if (gridType === this.gridType && waitNum === this.waitNum) return;
    const wasStone = this.gridType > 0;
    this.gridType = gridType;
    this.waitNum = waitNum;
    const { anim } = this.view;
    if (wasStone && gridType > 0) anim.play(HIT);
    else if (wasStone && gridType === 0) anim.play(BROKEN);
    else this.showIcon();
  }

  /** Prepares the overlay for the next piece. */
  reset(): void {
    this.gridType = 0;
    this.waitNum = 0;
    this.initHeroId = 0;
    this.view.anim.stop();
    this.showIcon();
  }

  private showIcon(): void {
    if (this.destroyed) return;
    const { gridType, waitNum } = this;
    const isWaiting = gridType === 0 && waitNum > 0;
    this.view.showIcon(gridType > 0 ? STONE : gridType < 0 ? LOCK : isWaiting ? WAITING : 0);
  }
}
