import { type ClipPlayer, component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { UIRecruitBtn } from './UIRecruitBtn';

declare global {
  interface Components {
    UIRecruitResult: UIRecruitResult;
  }
}

@component('UIRecruitResult')
export class UIRecruitResult extends EntityView {
  /** 1 for a single card. */
  stateView!: StateView;
  /** 1 for ten draws, 0 for one. */
  btnState!: StateView;
  uiRecruitBtn!: UIRecruitBtn;
  tenNodes: SceneNode[] = [];
  oneNode!: SceneNode;
  animNode!: SceneNode;
  btnClose!: SceneNode;
  /** Calls "animComplete" at its end. */
  anim!: ClipPlayer;
}
