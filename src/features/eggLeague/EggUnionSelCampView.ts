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
  /** The reels. */
  items: EggUnionSelCampItem[] = [];
  campLb!: Label;
  /** 1 once the camp is known. */
  state!: StateView;
  selRed!: RedNodeComp;

  onClickConfirm: () => void = () => {};
}
