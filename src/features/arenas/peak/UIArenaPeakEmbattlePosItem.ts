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

/** A place of a team in the peak arena, which may open only with a score. */
@component('arenaPeak/UIArenaPeakEmbattlePosItem')
export class UIArenaPeakEmbattlePosItem extends BaseComponent {
  /** Its number. */
  pos!: Sprite;
  /** 1 while it is closed. */
  state!: StateView;
  /** What opens it. */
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

  /** Whether a point of the world lies on it, while it is open. */
  isHit({ x, y }: Point): boolean {
    const { worldPosition: at, width, height } = this.node;
    return this.isOpen && Math.abs(x - at.x) <= width / 2 && Math.abs(y - at.y) <= height / 2;
  }

  /** The hero stands in the middle again. */
  resetPos(): void {
    this.assetItem.node.setPosition(0, 0, 0);
  }
}
