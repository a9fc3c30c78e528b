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
  /** A page for each map: its ground "ljgf_bg", on which the workshops stand, and the button "btnRef" of the last one. */
  listMap!: List;
  /** Their numbers. */
  listPage!: List;
}
