import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    RecruitSelectedUI: RecruitSelectedUI;
  }
}

@component('RecruitSelectedUI')
export class RecruitSelectedUI extends EntityView {
  timesLb!: Label;
  oddsLb!: Label;
  /** Holds the cards. */
  cardNode!: SceneNode;
}
