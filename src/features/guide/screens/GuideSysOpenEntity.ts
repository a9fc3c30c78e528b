import { clock } from '../../../engine';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { HelperManager } from '../../../ui/helpers/HelperManager';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { isBusy } from '../isBusy';
import type { GuideSysOpenView } from './GuideSysOpenView';

/** Milliseconds between checks whether the player is free. */
const CHECK = 200;

export interface News {
  sysId: number;
  tipStr: string;
  /** If left out, the banner says that something new has opened. */
  title?: string;
  /** What the button does besides closing the banner. Without it, the next step leads to the system. */
  leadsOn?: () => void;
}

/** Announces a newly opened system, or an event. */
@regClassNameSign('GuideSysOpenEntity')
export class GuideSysOpenEntity extends Entity<GuideSysOpenView, News> {
  override prefabPath = PathDefine.uiHead.guide.guideSysOpen_prefab;
  override isUnique = false;
  override isOcclusion = false;

  /** Waits if the player has started a fight or opened a window while the banner was loading. */
  override onShowBefore(): void {
    this.showAfter(this.untilFree());
  }

  private async untilFree(): Promise<void> {
    while (!this.destroyed && isBusy()) await clock.sleep(CHECK);
  }

  override onInit(): void {
    const { view, param } = this;
    if (param.title) view.titleLb.text = param.title;
    void view.iconLoader.url(this, HelperManager.SysIcon.getUrl(param.sysId));
    view.sysLb.text = HelperManager.SysIcon.getSysName(param.sysId);
    view.explainLb.text = param.tipStr;
    view.clickGoto = () => {
      this.dispose();
      param.leadsOn?.();
    };
  }
}
