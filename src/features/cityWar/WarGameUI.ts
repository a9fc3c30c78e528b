import { type Button, component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    WarGameUI: WarGameUI;
  }
}

@component('WarGameUI')
export class WarGameUI extends EntityView {
  btnTeam!: Button;
  btnLog!: Button;
  btnMyInfo!: Button;
  /**
   * One page for each map. "ljgf_bg" is the ground with the workshops; "btnRef" is the button that only the
   * last page shows.
   */
  listMap!: List;
  /** The page numbers. */
  listPage!: List;
}
