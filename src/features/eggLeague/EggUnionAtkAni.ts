import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    EggUnionAtkAni: EggUnionAtkAni;
  }
}

/** A flying stone; its animation clip calls `onHit` when the stone hits. */
@component('EggUnionAtkAni')
export class EggUnionAtkAni extends BaseComponent {
  onHit: () => void = () => {};
}
