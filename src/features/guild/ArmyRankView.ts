import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { ArmyRankItem } from './ArmyRankItem';

declare global {
  interface Components {
    ArmyRankView: ArmyRankView;
  }
}

@component('ArmyRankView')
export class ArmyRankView extends EntityView {
  list!: List;
  myRankItem!: ArmyRankItem;
}
