import { type ClipPlayer, component } from '../../engine';
import { PSC } from '../../base/PSC';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameMgr } from '../../framework/hub/GameMgr';

declare global {
  interface Components {
    EggCardItem: EggCardItem;
  }
}

/** A kind of eggs: breaks them before the player's eyes. */
@component('EggCardItem')
export class EggCardItem extends BaseComponent {
  ani!: ClipPlayer;
  private id = 0;

  /** Ends with the animation. */
  async playAni(id: number): Promise<void> {
    this.id = id;
    this.ani.play('eggAni');
    await this.ani.done;
  }

  /** Called by the animation, when the shell breaks. */
  callBackReward(): void {
    void GameMgr.inst.sendMsgToServer(PSC.SmashEgg, { id: this.id });
  }
}
