import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Rec } from '../../net/schema/fields';
import type { UIRecruitHeroItem } from './UIRecruitHeroItem';

@regClassNameSign('RecruitHeroItemEntity')
export class RecruitHeroItemEntity extends Entity<UIRecruitHeroItem, Rec<'AssetItem'>> {
  override prefabPath = PathDefine.recruitHeroItem;
  override isOcclusion = false;
  override isUnique = false;
  private _needPlay = false;
  /** Called when the next card may turn. */
  animEnd: () => void = () => {};

  override onInit(): void {
    this.view.showReward(this.param);
  }

  override onEnter(): void {
    if (this._needPlay) this.play();
  }

  /** Turns the card, at once or as soon as it is visible. */
  playAnim(): void {
    if (this.active) this.play();
    else this._needPlay = true;
  }

  private play(): void {
    this._needPlay = false;
    this.view.anim.play();
    Tick.scheduleOnce(this, this.end, this.view.timeOut / 1000);
  }

  private readonly end = (): void => this.animEnd();
}
