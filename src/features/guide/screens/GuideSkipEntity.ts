import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { GuideSkipView } from './GuideSkipView';

/** The button that skips a chain; the step that opened it also closes it. */
@regClassNameSign('GuideSkipEntity')
export class GuideSkipEntity extends Entity<GuideSkipView, { btnCb: () => void }> {
  override prefabPath = PathDefine.uiHead.guide.guideSkip_prefab;
  override isUnique = false;
  override isOcclusion = false;

  override onInit(): void {
    this.view.clickSkipBtn = () => this.param.btnCb();
  }
}
