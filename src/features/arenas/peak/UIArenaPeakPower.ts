import { component, type Label } from '../../../engine';
import { convertPower } from '../../../framework/common/shortNumbers';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakPower': UIArenaPeakPower;
  }
}

@component('arenaPeak/UIArenaPeakPower')
export class UIArenaPeakPower extends BaseComponent {
  power!: Label;

  updateData(power: number): void {
    this.power.text = convertPower(power);
  }
}
