import { component, type Label, type List, type SceneNode, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    AltarView: AltarView;
  }
}

@component('AltarView')
export class AltarView extends EntityView {
  bgSp!: Sprite;
  /** "Node1" to "Node8", each with "UNode", "DNode" and its "HNode" for the figure. */
  guards!: SceneNode;
  list!: List;
  titleLb!: Label;
  countLb!: Label;
  noteLb!: Label;
}
