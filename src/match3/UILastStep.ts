import { ClipPlayer, component, type Sprite } from '../engine';
import { formats } from '../framework/common/format';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { PathDefine } from '../framework/loader/PathDefine';
import { showPicture } from './boardPictures';

declare global {
  interface Components {
    'xiaoXiao/UILastStep': UILastStep;
  }
}

/** Announces each of the last moves with an animation. */
@component('xiaoXiao/UILastStep')
export class UILastStep extends BaseComponent {
  txNum!: Sprite;
  txNum2!: Sprite;

  playAnim(steps: number): void {
    for (const sprite of [this.txNum, this.txNum2])
      showPicture(sprite, this, formats(PathDefine.lastAnimBg, steps));
    this.node.active = true;
    const player = this.node.getComponent(ClipPlayer);
    player?.stop();
    player?.play();
  }
}
