import { type Button, component, type Label, type RichText } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { ProgressExp } from '../../ui/controls/ProgressExp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ExpSpeedUpUI: ExpSpeedUpUI;
  }
}

@component('ExpSpeedUpUI', { single: true })
export class ExpSpeedUpUI extends EntityView {
  title!: Label;
  /** 1 when the next pass requires a higher level. */
  rootState!: StateView;
  /** 1 where there are no advertisements. */
  btnsState!: StateView;
  btnCard!: Button;
  dayLb!: Label;
  limitLb1!: RichText;
  limitLb2!: RichText;
  levelLb!: Label;
  expBar!: ProgressExp;
  adTimesLb!: Label;
  diaTimesLb!: Label;
  diaCostLb!: Label;
  btnAd!: Button;
  btnDia!: Button;
}
