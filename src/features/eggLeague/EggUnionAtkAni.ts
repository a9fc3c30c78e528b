import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    EggUnionAtkAni: EggUnionAtkAni;
  }
}

/** A stone on its way: its clip says when it strikes. */
@component('EggUnionAtkAni')
export class EggUnionAtkAni extends BaseComponent {
  onHit: () => void = () => {};
}
