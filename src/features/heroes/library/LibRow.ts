import { component, type Layout } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    LibRow: LibRow;
  }
}

/** All families of a quality, below its name. */
@component('LibRow')
export class LibRow extends BaseComponent {
  /** 0 for the highest quality. */
  state!: StateView;
  cards!: Layout;
}
