import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MainUI: MainUI;
  }
}

@component('MainUI', { single: true })
export class MainUI extends EntityView {
  /** Parent of the screen chosen in the menu. */
  groupEnv!: SceneNode;

  // The menu buttons. The `StateView` of each shows whether it is chosen.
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
