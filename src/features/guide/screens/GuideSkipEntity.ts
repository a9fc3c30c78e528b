import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { GuideSkipView } from './GuideSkipView';

/** The way out of a chain. Whoever opened it closes it. */
@regClassNameSign('GuideSkipEntity')
export class GuideSkipEntity extends Entity<GuideSkipView, { btnCb: () => void }> {
  override prefabPath = PathDefine.uiHead.guide.guideSkip_prefab;
  override isUnique = false;
  override isOcclusion = false;

  override onInit(): void {
    this.view.clickSkipBtn = () => this.param.btnCb();
  }
}
