import { type Button, component, type Label } from '../../engine';
import type { Asset } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityTickView } from '../../framework/ecs/EntityTickView';
import { HelperManager } from '../../ui/helpers/HelperManager';
import type { CostItemComp } from '../../items/CostItemComp';
import { secondsNow } from '../../models/serverClock';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    UIRecruitBtn: UIRecruitBtn;
  }
}

export interface RecruitBtnData {
  /** Time of the next free draw in server seconds; 0 for none. */
  time: number;
  /** Undefined or null for a free draw. */
  costRes?: Asset | null;
  title: string;
  onClick: () => void;
  /** Called when the free draw becomes available. */
  tickCallBack?: () => void;
}

/** A button for drawing, with the cost. */
@component('UIRecruitBtn')
export class UIRecruitBtn extends EntityTickView {
  title!: Label;
  uicostItem!: CostItemComp;
  timeText!: Label;
  btn!: Button;
  /** 1 for a free draw. */
  xyState!: StateView;
  /** True while counting down to the free draw. */
  lanuchTick = false;

  private data?: RecruitBtnData;
  /** Whether the free draw is still to come. */
  private isWaiting = false;

  override onLoad(): void {
    super.onLoad();
    this.btn.node.on('click', () => this.data?.onClick());
    if (this.lanuchTick) this.addTickEvent(this.tick, this);
  }

  updateData(data: RecruitBtnData): void {
    this.data = data;
    const { costRes, title, time } = data;
    this.isWaiting = time > secondsNow();
    this.title.text = title;
    this.uicostItem.node.active = Boolean(costRes?.length);
    if (costRes?.length) this.uicostItem.updateAsset(costRes);
    this.xyState.CurState = costRes ? 0 : 1;
    this.timeText.text = '';
  }

  private tick(): void {
    if (!this.data || !this.isWaiting) return;
    const { time, tickCallBack } = this.data;
    const left = time - secondsNow();
    const clock = HelperManager.Time.secondToHMS(left);
    this.timeText.text = left > 0 ? `${TextLanguage.getText(Strings.s2220017)} ${clock}` : '';
    if (left > 0) return;
    this.isWaiting = false;
    tickCallBack?.();
  }
}
