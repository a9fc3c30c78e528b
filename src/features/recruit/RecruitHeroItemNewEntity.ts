import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Rec } from '../../net/schema/fields';
import type { UIRecruitHeroItemNewView } from './UIRecruitHeroItemNewView';

@regClassNameSign('RecruitHeroItemNewEntity')
export class RecruitHeroItemNewEntity extends Entity<UIRecruitHeroItemNewView, Rec<'AssetItem'>> {
  override prefabPath = PathDefine.uiHead.recruit.card.recruitHeroItem_prefab;
  override isOcclusion = false;
  override isUnique = false;

  override onInit(): void {
    this.view.showHero(this.param);
  }

  playAnim(): void {
    this.view.playAnim();
  }

  /** Turns the card, at once or as soon as it is visible. */
  playJumpAnim(): void {
    if (this.active) this.playAnim();
    else this.view._playJumpAnim = true;
  }

  showResolved(): void {
    this.view.resolvedNode.active = true;
  }

  getHeroName(): string {
    return this.view.heroName;
  }
}
