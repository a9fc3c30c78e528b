import { component, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { EmbattleSwitchItem } from './EmbattleSwitchItem';
import type { EmbattleSwitchTouch } from './EmbattleSwitchTouch';

declare global {
  interface Components {
    EmbattleSwitchView: EmbattleSwitchView;
  }
}

@component('EmbattleSwitchView')
export class EmbattleSwitchView extends EntityView {
  /** Heads of the player and of the enemy. */
  head1!: SceneNode;
  head2!: SceneNode;
  name1!: Label;
  name2!: Label;
  touch!: EmbattleSwitchTouch;
  item1!: EmbattleSwitchItem;
  item2!: EmbattleSwitchItem;

  /** Called by the button of the prefab; the screen replaces it. */
  onClickConfirm(): void {}
}
