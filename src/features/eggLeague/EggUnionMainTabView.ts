import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { UIBtnScaleType } from '../../ui/controls/UIBtnScaleType';

declare global {
  interface Components {
    EggUnionMainTabView: EggUnionMainTabView;
  }
}

@component('EggUnionMainTabView')
export class EggUnionMainTabView extends EntityView {
  tabNode!: SceneNode;
  eggBtn!: UIBtnScaleType;
  chickenBtn!: UIBtnScaleType;
  raffleRed!: RedNodeComp;

  onClickBack: () => void = () => {};
  onClickRaffle: () => void = () => {};
}
