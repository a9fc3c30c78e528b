import { component, type Label } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { StateView } from '../../ui/display/StateView';
import type { EggUnionSelCampItem } from './EggUnionSelCampItem';

declare global {
  interface Components {
    EggUnionSelCampView: EggUnionSelCampView;
  }
}

@component('EggUnionSelCampView')
export class EggUnionSelCampView extends EntityView {
  items: EggUnionSelCampItem[] = [];
  campLb!: Label;
  /** 0 before the player has a camp, then 1. */
  state!: StateView;
  selRed!: RedNodeComp;

  onClickConfirm: () => void = () => {};
}
