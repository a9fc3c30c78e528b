import { clock } from '../../../engine';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { HelperManager } from '../../../ui/helpers/HelperManager';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { isBusy } from '../isBusy';
import type { GuideSysOpenView } from './GuideSysOpenView';

/** Milliseconds: so often it looks whether he is free. */
const CHECK = 200;

/** A part of the game has opened. Its button only closes it: the next step leads there. */
@regClassNameSign('GuideSysOpenEntity')
export class GuideSysOpenEntity extends Entity<GuideSysOpenView, { sysId: number; tipStr: string }> {
  override prefabPath = PathDefine.uiHead.guide.guideSysOpen_prefab;
  override isUnique = false;
  override isOcclusion = false;

  /** While it has loaded the player may have gone on to his next fight or into a window: that comes first. */
  override onShowBefore(): void {
    this.showAfter(this.untilFree());
  }

  private async untilFree(): Promise<void> {
    while (!this.destroyed && isBusy()) await clock.sleep(CHECK);
  }

  override onInit(): void {
    const { view, param } = this;
    void view.iconLoader.url(this, HelperManager.SysIcon.getUrl(param.sysId));
    view.sysLb.text = HelperManager.SysIcon.getSysName(param.sysId);
    view.explainLb.text = param.tipStr;
    view.clickGoto = () => this.dispose();
  }
}
