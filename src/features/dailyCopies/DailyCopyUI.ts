import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    DailyCopyUI: DailyCopyUI;
  }
}

/** Each copy is a button with a state, 1 while it is closed, and the children "label_open" and "label_time". */
@component('DailyCopyUI')
export class DailyCopyUI extends EntityView {
  uGoldCopy!: SceneNode;
  uExpCopy!: SceneNode;
  uPieceCopy!: SceneNode;
}
