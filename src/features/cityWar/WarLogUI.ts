import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    WarLogUI: WarLogUI;
  }
}

@component('WarLogUI')
export class WarLogUI extends EntityView {
  /** Rows with "nameLabel", "headItem", "infoLabel", "timeLabel", "btnVideo" and "btnGo". */
  listLog!: List;
  /** Shown while there are no attacks. */
  empty!: SceneNode;
}
