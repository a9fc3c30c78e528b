import { component, type List } from '../../../engine';
import type { PKey } from '../../../base/PKey';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    HeroPropInfoUI: HeroPropInfoUI;
  }
}

@component('HeroPropInfoUI')
export class HeroPropInfoUI extends EntityView {
  /** The properties to list, in this order. */
  pKeys: PKey[] = [];
  list!: List;
  closeView?: () => void;

  /** Called by the button in the prefab. */
  clickClose(): void {
    this.closeView?.();
  }
}
