import { component, type Label, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { LabelEx } from '../../../ui/display/LabelEx';

declare global {
  interface Components {
    OpenSerActRankUI: OpenSerActRankUI;
  }
}

@component('OpenSerActRankUI')
export class OpenSerActRankUI extends EntityView {
  list!: List;
  title!: LabelEx;
  /** Heading above the values. */
  rankDesLb!: Label;
  myRankItem!: SceneNode;
}
