import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import type { CloundUI } from './CloundUI';

/**
 * Clouds that hide how a screen changes. Add it to the stage, then send `cloudShowAni` with the change as the callback:
 * it runs once the clouds have closed.
 */
@BindSys(SysDefine.Clound)
@regClassNameSign('CloundEntity')
export class CloundEntity extends Entity<CloundUI> {
  override prefabPath = PathDefine.cloundUI;
  private change: (() => void) | null = null;
  private isParting = false;

  /** Opened again while the clouds part: stops the clip, because another change of the screen is about to be sent. */
  override takeParam(param: unknown): void {
    super.takeParam(param);
    if (!this.isParting) return;
    this.isParting = false;
    this.view.ani.stop();
  }

  override onInit(): void {
    this.view.ani.events.on('finished', this.finished, this);
  }

  @BindId(MsgDefine.cloudShowAni)
  protected _onShowAni({ code, sMsg }: Message<(() => void) | null>): void {
    if (code !== 0) return;
    this.change = sMsg;
    this.isParting = false;
    this.view.ani.play();
  }

  private finished(): void {
    if (this.isParting) return this.dispose();
    this.isParting = true;
    try {
      this.change?.();
    } finally {
      // False when the change has asked for the clouds again.
      if (this.isParting) this.view.ani.play('cloudPart');
    }
  }
}
