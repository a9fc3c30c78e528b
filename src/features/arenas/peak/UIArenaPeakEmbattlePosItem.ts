import { component, type Label, type Point, type SceneNode, type Sprite } from '../../../engine';
import { format } from '../../../framework/common/format';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { AssetRender } from '../../../items/AssetRender';
import type { StateView } from '../../../ui/display/StateView';
import type { PlaceState } from './ArenaPeakDefine';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakEmbattlePosItem': UIArenaPeakEmbattlePosItem;
  }
}

/** A place in a team of the peak arena, which may require a certain score. */
@component('arenaPeak/UIArenaPeakEmbattlePosItem')
export class UIArenaPeakEmbattlePosItem extends BaseComponent {
  /** The picture of the place's number. */
  pos!: Sprite;
  /** 1 while the place is closed. */
  state!: StateView;
  /** The score that opens the place. */
  score!: Label;
  scoreNode!: SceneNode;
  assetItem!: AssetDefaultComp;
  private _pos = 0;
  private _isEnableUpHero = false;

  initPos({ pos, show, score }: PlaceState, showScore: boolean): void {
    this._isEnableUpHero = show;
    void this.pos.url(this, format(PathDefine.teamPlaceNumber, pos));
    this.state.CurState = show ? 0 : 1;
    this.score.text = show || score === undefined ? '' : String(score);
    this.scoreNode.active = !show && showScore && score !== undefined;
  }

  updateData(hero: AssetInfo | undefined, index: number): void {
    this._pos = index;
    this.assetItem.node.active = hero !== undefined;
    if (hero) AssetRender.Hero.render(this.assetItem, hero);
    this.resetPos();
  }

  getPos(): number {
    return this._pos;
  }

  get isOpen(): boolean {
    return this._isEnableUpHero;
  }

  /** Whether the place is open and contains a point, in world coordinates. */
  isHit({ x, y }: Point): boolean {
    const { worldPosition: at, width, height } = this.node;
    return this.isOpen && Math.abs(x - at.x) <= width / 2 && Math.abs(y - at.y) <= height / 2;
  }

  /** Moves the hero back to the middle of the place. */
  resetPos(): void {
    this.assetItem.node.setPosition(0, 0, 0);
  }
}
