import { component, type SceneNode, type Sprite } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    EmbattleMainView: EmbattleMainView;
  }
}

@component('EmbattleMainView')
export class EmbattleMainView extends EntityView {
  /** 1 with the list of teams. */
  state!: StateView;
  bgSp!: Sprite;
  tabNode!: SceneNode;
  editNode!: SceneNode;

  setBg(path: string): void {
    void this.bgSp.url(this, path);
  }
}
