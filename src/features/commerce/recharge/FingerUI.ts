import { component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    FingerUI: FingerUI;
  }
}

@component('FingerUI')
export class FingerUI extends EntityView {
  loItem!: SceneNode;
  lbFreeDec!: Label;
  lbFreeTime!: Label;
}
