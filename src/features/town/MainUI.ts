import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MainUI: MainUI;
  }
}

@component('MainUI', { single: true })
export class MainUI extends EntityView {
  /** Holds the screen that is chosen. */
  groupEnv!: SceneNode;

  // The menu. A `StateView` on each shows whether it is chosen.
  btnMainCity!: SceneNode;
  btnHero!: SceneNode;
  btnMLine!: SceneNode;
  btnArmy!: SceneNode;
  btnOutCity!: SceneNode;

  btnList: SceneNode[] = [];

  override onLoad(): void {
    this.btnList = [this.btnMainCity, this.btnHero, this.btnMLine, this.btnArmy, this.btnOutCity];
  }
}
