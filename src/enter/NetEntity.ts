import { Sprite } from '../engine';
import { setLabel } from '../framework/common/setLabel';
import { BindSys } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import type { EntityView } from '../framework/ecs/EntityView';
import type { NetError } from '../framework/hub/DefineType';
import { PathDefine } from '../framework/loader/PathDefine';
import { SysDefine } from '../base/SysDefine';
import { StateView } from '../ui/display/StateView';

const TRYING = 2;

/** Tells the player that the connection is lost. The parameter contains the actions of its buttons. */
@BindSys(SysDefine.NetError)
@regClassNameSign('NetEntity')
export class NetEntity extends Entity<EntityView, NetError> {
  override prefabPath = PathDefine.resourcesHead.net.retry_net_prefab;
  override isOcclusion = false;

  override onInit(): void {
    this.node.find('btn_retry')!.on('click', this._onRetry, this);
    this.node.find('btn_exit')!.on('click', this._onExit, this);
  }

  /** Also called when the window is opened again */
  override onEnable(): void {
    const { dec, state } = this.param;
    setLabel(this.node, 'Layout/dec', dec);
    this.node.getComponent(StateView)!.CurState = state;
    this.node.getComponent(Sprite)!.enabled = state !== TRYING;
  }

  private _onRetry(): void {
    this.param.confirmCB?.();
  }

  private _onExit(): void {
    this.param.cancelCB?.();
    this.dispose();
  }
}
