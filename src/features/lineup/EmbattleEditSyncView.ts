import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EmbattleEditSyncView: EmbattleEditSyncView;
  }
}

/** The prefab's buttons call methods of this view, which the entity replaces. */
@component('EmbattleEditSyncView')
export class EmbattleEditSyncView extends EntityView {
  list!: List;

  onClickCancel(): void {}
  onClickConfirm(): void {}
}
