import { ClipPlayer, Color, component, type Label } from '../engine';
import { Utils } from '../framework/common/Utils';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    'xiaoXiao/UIBattleTitle': UIBattleTitle;
  }
}

const POP = 0;
const SHAKE = 1;
const CALM = new Color(248, 255, 141);

/** The power of one side. */
@component('xiaoXiao/UIBattleTitle')
export class UIBattleTitle extends BaseComponent {
  battleLabel!: Label;
  battleNum = 0;
  private isShaking = false;

  setBattle(power: number, animate: boolean): void {
    const before = this.battleNum;
    this.battleNum = power;
    this.battleLabel.text = Utils.convertPower(power);
    if (animate && before > 0) this.playAnim();
  }

  /** Makes the number shake, or stops it. */
  playShake(on: boolean): void {
    const { player, isShaking } = this;
    if (!player) return;
    this.isShaking = on;
    if (on !== isShaking) {
      if (on) return player.play(SHAKE);
      player.stop();
      this.battleLabel.node.angle = 0;
    }
    if (!on) this.battleLabel.color = CALM;
  }

  /** Plays the pop animation once. If the number was shaking, it shakes again afterwards. */
  playAnim(): void {
    const player = this.player;
    if (!player) return;
    player.play(POP);
    if (this.isShaking) void player.done.then(() => this.isShaking && !player.playing && player.play(SHAKE));
  }

  private get player(): ClipPlayer | null {
    return this.valid ? this.node.getComponent(ClipPlayer) : null;
  }
}
