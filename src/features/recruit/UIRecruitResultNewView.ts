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
  /** Draws again. */
  uiRecruitBtn!: UIRecruitBtn;
  /** 1 for a single card. */
  stateView!: StateView;
  /** The opening of one card, the same with a legend, both for ten, and the end of all of them. */
  anim!: ClipPlayer;
  /** Ten places, then that of a single card. */
  heroNode: SceneNode[] = [];
  heroNames: Label[] = [];
  uiBg!: UIRecruitBg;
  btnClose!: SceneNode;
  jumpBtn!: SceneNode;
}
