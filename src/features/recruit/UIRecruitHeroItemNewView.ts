import { type ClipPlayer, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import {
  AssetHelp,
  genCardAssetInfoByAssetItem,
  onClickTipAsset,
  renderAsset,
} from '../../items/AssetHelper';
import { Hero } from '../../items/builders';
import type { Rec } from '../../net/schema/fields';

declare global {
  interface Components {
    UIRecruitHeroItemNewView: UIRecruitHeroItemNewView;
  }
}

const GOLD = 3;

/** The card of a drawn hero, face down until its animation plays. */
@component('UIRecruitHeroItemNewView')
export class UIRecruitHeroItemNewView extends EntityView {
  heroNode!: SceneNode;
  /** Shown over a hero who was turned into essence. */
  resolvedNode!: SceneNode;
  /** Both have a clip for blue, purple and golden cards. */
  anim!: ClipPlayer;
  bgAnim!: ClipPlayer;

  _quality = 1;
  heroName = '';
  _playJumpAnim = false;

  override onEnable(): void {
    if (this._playJumpAnim) this.playAnim();
  }

  showHero(reward: Rec<'AssetItem'>): void {
    const info = genCardAssetInfoByAssetItem(reward);
    const item = AssetHelp.createItem();
    item.setSize(this.heroNode.width, this.heroNode.height);
    item.setPosition(0, 0);
    this.heroNode.addChild(item);
    const comp = item.getComponent(AssetDefaultComp)!;
    renderAsset(comp, info);
    onClickTipAsset(comp, info);
    this.heroName = info.name;
    this._quality = Hero.getQualityByStar(true, info.star ?? 0);
  }

  playAnim(): void {
    this._playJumpAnim = false;
    const clip = Math.min(this._quality, GOLD) - 1;
    this.anim.play(clip);
    this.bgAnim.play(clip);
  }
}
