import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EmbattleEditView: EmbattleEditView;
  }
}

@component('EmbattleEditView')
export class EmbattleEditView extends EntityView {
  list!: List;
}
