import { type Button, ClipPlayer, component, type Label, type SceneNode, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { BaseRichText } from '../../ui/display/BaseRichText';

declare global {
  interface Components {
    AchieveTipUI: AchieveTipUI;
  }
}

@component('AchieveTipUI')
export class AchieveTipUI extends BaseComponent {
  spHead!: Sprite;
  lbTi!: Label;
  rtDec!: BaseRichText;
  /** Animation that plays while a reward is ready. */
  an!: SceneNode;
  bt!: Button;

  setMasterState(_isInTown: boolean): void {}

  showTask(text: string): void {
    this.rtDec.text = text;
  }

  showReady(on: boolean): void {
    this.an.active = on;
    const player = this.an.getComponent(ClipPlayer);
    if (on) player?.play();
    else player?.stop();
  }
}
