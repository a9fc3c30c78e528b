import { component, type Label } from '../../engine';
import { convertPower } from '../../framework/common/shortNumbers';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    UIPowerComp: UIPowerComp;
  }
}

/** Shows the power of a player, a team or a hero. */
@component('UIPowerComp')
export class UIPowerComp extends BaseComponent {
  powerLb!: Label;

  set power(value: number) {
    this.powerLb.text = convertPower(value);
  }
}
