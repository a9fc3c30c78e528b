import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    HeroRebornConfirmUI: HeroRebornConfirmUI;
  }
}

@component('HeroRebornConfirmUI')
export class HeroRebornConfirmUI extends EntityView {
  list!: List;
  clickCancel: () => void = () => {};
  clickConfirm: () => void = () => {};
}
