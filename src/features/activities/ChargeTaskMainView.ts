import { SECOND_MS } from '../../base/durations';
import { clock, component, type Label, type List } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityView } from '../../framework/ecs/EntityView';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { CurrencySymbol } from '../../framework/hub/ConfigDefine';
import { secondsNow } from '../../models/serverClock';

declare global {
  interface Components {
    ChargeTaskMainView: ChargeTaskMainView;
  }
}

@component('ChargeTaskMainView')
export class ChargeTaskMainView extends EntityView {
  curChargeLb!: Label;
  countdownLb!: Label;
  /** Rows of `ChargeTaskMainItem`. */
  list!: List;

  private timer?: ReturnType<typeof clock.every>;

  setCurCharge(value: number): this {
    this.curChargeLb.text = `当前充值金额:${CurrencySymbol}${value}`;
    return this;
  }

  setCountDown(endTime: number): this {
    this.timer?.stop();
    this.timer = clock.every(SECOND_MS, () => this.count(endTime));
    this.count(endTime);
    return this;
  }

  override onDestroy(): void {
    this.timer?.stop();
  }

  /** Writes the time left; after the end the last text stays. */
  private count(endTime: number): void {
    const left = endTime - secondsNow();
    if (left <= 0) return this.timer?.stop();
    this.countdownLb.text = HelperManager.Time.secondToDH(left) + TextLanguage.getText(Strings.s3110032);
  }
}
