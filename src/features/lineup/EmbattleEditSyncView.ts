import { component, type List } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EmbattleEditSyncView: EmbattleEditSyncView;
  }
}

/** The buttons of the prefab call its methods, which the screen replaces. */
@component('EmbattleEditSyncView')
export class EmbattleEditSyncView extends EntityView {
  list!: List;

  onClickCancel(): void {}
  onClickConfirm(): void {}
}
