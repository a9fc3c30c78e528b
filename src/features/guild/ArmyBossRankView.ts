import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { ArmyBossRankListItem } from './ArmyBossRankListItem';

declare global {
  interface Components {
    ArmyBossRankView: ArmyBossRankView;
  }
}

@component('ArmyBossRankView')
export class ArmyBossRankView extends EntityView {
  list!: List;
  myRankItem!: ArmyBossRankListItem;
}
