import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    DailyCopyUI: DailyCopyUI;
  }
}

/** Each copy is a button with the children "label_open" and "label_time"; its state is 1 while the copy is closed. */
@component('DailyCopyUI')
export class DailyCopyUI extends EntityView {
  uGoldCopy!: SceneNode;
  uExpCopy!: SceneNode;
  uPieceCopy!: SceneNode;
}
