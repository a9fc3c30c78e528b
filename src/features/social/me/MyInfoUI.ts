import { type Button, component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    MyInfoUI: MyInfoUI;
  }
}

@component('MyInfoUI')
export class MyInfoUI extends EntityView {
  container!: SceneNode;
  btnInfo!: Button;
  btnSetting!: Button;

  mark(chosen: Button): void {
    for (const button of [this.btnInfo, this.btnSetting])
      button.node.getComponent(StateView)!.CurState = button === chosen ? 1 : 0;
  }
}
