import { type ClipPlayer, component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import type { UIRecruitBg } from './UIRecruitBg';
import type { UIRecruitBtn } from './UIRecruitBtn';

declare global {
  interface Components {
    UIRecruitResultNewView: UIRecruitResultNewView;
  }
}

@component('UIRecruitResultNewView')
export class UIRecruitResultNewView extends EntityView {
  /** Button for drawing again. */
  uiRecruitBtn!: UIRecruitBtn;
  /** 1 for a single card. */
  stateView!: StateView;
  /** Clips: start with one card, the same with a legend, both for ten cards, and all cards turned. */
  anim!: ClipPlayer;
  /** Ten places, then that of a single card. */
  heroNode: SceneNode[] = [];
  heroNames: Label[] = [];
  uiBg!: UIRecruitBg;
  btnClose!: SceneNode;
  jumpBtn!: SceneNode;
}
